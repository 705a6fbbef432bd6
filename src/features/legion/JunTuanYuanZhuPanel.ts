import { JunTuanYuanZhuPanelUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { LegionPanel } from './LegionPanel'

/** Members who ask for help. */
export class JunTuanYuanZhuPanel extends LegionPanel<JunTuanYuanZhuPanelUI> {
  static view = JunTuanYuanZhuPanelUI

  override addListeners() {
    super.addListeners()
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_JUNTUAN_ASSIST_INFO', this.reflashUI)
    this.onEvent('EVENT_JUNTUAN_ASSIST_UPDATE', this.reflashUI)
    this.onEvent('EVENT_DAILY_RESET', this.reflashUI)
  }

  override beforeAdd() {
    this.reflashUI()
  }

  private reflashUI() {
    const { junTuanAssistList } = GData.myJunTuanDataPool
    this.baseui.lbl_none.visible = !junTuanAssistList.length
    this.baseui.ls_yuanzhu.show(junTuanAssistList, (row, assist) => row.setInfo(assist))
  }
}
