/*
 * Lists the open requests for help, or a hint if there are none. The texts taken from the tables
 * are set once in `initView`, whereas the list is filled from the data pool at each opening and
 * after each event that may have changed it. The window sends no request for the list itself.
 */
import { JunTuanYuanZhuPanelUI } from '#gen/ui/JunTuan'
import { itemsText } from '../../common/itemInfo'
import { GData } from '../../core/GData'
import { configGroups, configNumber } from '../../tables'
import { LegionPanel } from './LegionPanel'

/** Requests for help from members of the legion. */
export class JunTuanYuanZhuPanel extends LegionPanel<JunTuanYuanZhuPanelUI> {
  static view = JunTuanYuanZhuPanelUI

  override initView() {
    // Takes the second value of the first group; the division below turns it into minutes, so 3600
    // would show as 60.
    const [, seconds] = configGroups('hourglass')[0]!
    // All kinds of help have the same reward.
    const { reward } = GData.aaa.sLegionAidDataPool.getLine(1)!
    this.baseui.lbl_saved.setVar('value', seconds! / 60).flushVars()
    this.baseui.lbl_thanks
      .setVar('num', configNumber('legionHelpsPaid'))
      .setVar('value', itemsText(reward))
      .flushVars()
  }

  override addListeners() {
    super.addListeners()
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_JUNTUAN_ASSIST_INFO', this.refresh)
    // Removed requests are announced with this event as well, so their rows disappear too.
    this.onEvent('EVENT_JUNTUAN_ASSIST_UPDATE', this.refresh)
    // The reset empties the requests in the pool, which leaves an empty list and the hint.
    this.onEvent('EVENT_DAILY_RESET', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    const { junTuanAssistList } = GData.myJunTuanDataPool
    this.baseui.lbl_none.visible = !junTuanAssistList.length
    this.baseui.ls_yuanzhu.show(junTuanAssistList, (row, assist) => row.setInfo(assist))
  }
}
