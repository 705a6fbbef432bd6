import { MainHUDEntryItemUI } from '#gen/ui/MainHUD'
import type { Entry, EntryID } from './entries'

/** A feature in a menu of the home screen: its name, and a count or the reason why it is locked. */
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

  /** An empty reason unlocks it. */
  setLock(reason = '') {
    this.c2.page = reason ? 0 : 1
    this.lbl_descunlock.text = reason
  }

  /** Unlocks it, with a word instead of the count. */
  setWord(word: string) {
    this.c2.page = 2
    this.lbl_descunlock.text = word
  }
}
