import { MainHUDEntryItemUI } from '#gen/ui/MainHUD'
import type { Entry, EntryID } from './entries'

/** A feature in a menu of the home screen: its name, and a number worth knowing or why it is closed. */
export class MainHUDEntryItem extends MainHUDEntryItemUI {
  setInfo(id: EntryID, { name, counter = '' }: Entry) {
    this.c1.page = id
    this.img_icon.url = `ui://MainHUD/entry${id}`
    this.lbl_entry.text = name
    this.lbl_desc.markup = counter
  }

  setCount(count: number) {
    this.lbl_desc.setVar('value', count).flushVars()
  }

  /** Without a reason it is open. */
  setLock(reason = '') {
    this.c2.page = reason ? 0 : 1
    this.lbl_descunlock.text = reason
  }

  /** It is open, and a word stands in place of the number. */
  setWord(word: string) {
    this.c2.page = 2
    this.lbl_descunlock.text = word
  }
}
