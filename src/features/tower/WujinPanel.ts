/*
 * Shows the state of the week and leads to the climb, the shop, the ranking and the rules.
 * `refresh` redraws everything from the pool when new tower data comes, while `showTime` also runs
 * each second for the countdown alone. The tower can be entered only while `open` is 1.
 */
import { WujinPanelUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { fillTemplate } from '../../engine/ui/template'
import { WujinProxy } from './WujinProxy'

/** Key of a `Description` row. */
const rules = 10009

/** The entrance of the tower, with the player's record and the excluded trophies of this week. */
export class WujinPanel extends PanelBase<WujinPanelUI> {
  static view = WujinPanelUI

  override addListeners() {
    const { btn_store, btn_rank, btn_start, btn_info, btn_close } = this.baseui
    this.onTap(btn_store, () => GView.showUI('WujinStorePanel'))
    this.onTap(btn_rank, () => {
      // The panel opens at once with what the pool holds and fills up when the answer to the
      // request below arrives.
      GView.showUI('WujinRankPanel')
      WujinProxy.reqEndlessRank()
    })
    this.onTap(btn_start, () => GView.showUI('WujinMainPanel'))
    this.onTap(btn_info, () => GModule.openPanel('Common', 'TipsPanel', { param: rules }))
    this.onTap(btn_close, this.removeSelf)
    this.onEvent('EVENT_WUJIN_INFO', this.refresh)
    // Keeps the player from entering while a choice or a reset is still unanswered.
    this.onEvent('EVENT_WUJIN_CHANGING', (_, wish) => GView.restUntil(wish, btn_start))
  }

  override beforeAdd() {
    this.refresh()
    this.everySecond(this.showTime)
  }

  private refresh() {
    const { ls_item, lbl_recard, btn_start } = this.baseui
    const { banTrophy, endlessData } = GData.myWujinDataPool
    const isOpen = endlessData.open === 1
    ls_item.show(banTrophy, (icon, trophy) => icon.setInfo(trophy))
    const floor = endlessData.week_best
    // A `week_best` of 12 gives 第12层; 0 means no floor yet and gives the other text.
    const record = floor ? fillTemplate('第{floor}层', { floor }) : '尚未登塔'
    lbl_recard.setVar('value', record).flushVars()
    btn_start.grayed = !isOpen
    // Graying alone is a matter of looks, so touch is switched off as well.
    btn_start.touchable = isOpen
    // Brings the clock in line with the new data without waiting for the next tick.
    this.showTime()
  }

  private showTime() {
    const { open, deadline } = GData.myWujinDataPool.endlessData
    // Stops at 0 if the deadline passes before new data arrives.
    const left = Math.max(0, GServer.getCountDown(deadline))
    this.baseui.c1.page = open === 1 ? 1 : 0
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime3(left)).flushVars()
  }
}
