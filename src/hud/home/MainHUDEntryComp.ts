import { MainHUDEntryCompUI, MainHUDEntryItemUI } from '#gen/ui/MainHUD'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import type { FunctionUnLockType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { EntryID, entries, menus } from './entries'
import type { MainHUDEntryItem } from './MainHUDEntryItem'
import { MainHUDPanel } from './MainHUDPanel'

/** Local storage key: whether the player was asked for a name. */
const nameKey = 'askedForName'

/** The menus of the field button and of the challenge button. Only one of them is open at a time. */
export class MainHUDEntryComp extends MainHUDEntryCompUI {
  private readonly items = new Map<EntryID, MainHUDEntryItem>()

  override onCreate() {
    for (const id of Object.values(menus).flat()) {
      const item = this.addChild(MainHUDEntryItemUI.create())
      const { redPoint } = entries[id]
      item.setInfo(id, entries[id])
      item.on('tap', () => this.onEntryTap(id))
      if (redPoint) GRedPoint.show(redPoint, item.img_red)
      this.items.set(id, item)
    }
  }

  getEntryComp(id: EntryID): MainHUDEntryItem | undefined {
    return this.items.get(id)
  }

  /** Shows the menu of a page. Pages without a menu change nothing. */
  setInfo(page: number) {
    const menu = menus[page]
    if (!menu) return
    for (const [id, item] of this.items) item.visible = menu.includes(id)
    this.showState()
    this.t0.play({ onEnd: () => GEvent.dispatch('EVENT_GUIDE_REFRESH') })
    GView.setCompDownMask(
      this,
      Handler.create(this, () => MainHUDPanel.instance.setMainHudEntryIdx(0)),
    )
  }

  /** Shows counts and locks. */
  showState() {
    for (const [id, item] of this.items) if (item.visible) this.refresh(id, item)
  }

  private refresh(id: EntryID, item: MainHUDEntryItem) {
    const { gate, count, countGate, word } = entries[id]
    const isOpen = (gate?: FunctionUnLockType) =>
      gate === undefined || GData.myUserInfoPool.getFunctionUnlock(gate)
    const said = word?.()
    if (!isOpen(gate)) item.setLock('未解锁')
    else if (said) item.setWord(said)
    else item.setLock()
    const number = count?.()
    if (number !== undefined) item.setCount(number)
    // The data of a function that has just been unlocked may still be on its way.
    item.lbl_desc.visible = number !== undefined && isOpen(countGate)
  }

  private onEntryTap(id: EntryID) {
    const { gate, panel } = entries[id]
    const user = GData.myUserInfoPool
    if (gate !== undefined && !user.getFunctionUnlock(gate))
      GFun.showMessage(user.getFunctionUnlockTips(gate))
    // Rivals see the hero's name, so a player with the default name is asked once for a new one, and may keep it.
    else if (id === EntryID.JJC && GData.myRoleDataPool.renameFreeNum && !GData.getLocalData(nameKey)) {
      GData.setLocalData(nameKey, '1')
      GModule.openPanel('Setting', 'SettingRenamePanel', { param: true, page: 1 })
    } else GModule.openPanel(...panel)
    GView.simulateAlphaMaskClick()
  }
}
