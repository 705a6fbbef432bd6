/*
 * Shows who asks for help, with what, and how many have helped, and offers a button to help.
 */
import type { LegionAssist } from '#gen/proto'
import { JunTuanYuanZhuItemCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { CommonProxy } from '../../net/CommonProxy'

/** A request for help, with the number of helpers. */
export class JunTuanYuanZhuItemComp extends JunTuanYuanZhuItemCompUI {
  declare data: LegionAssist

  override onCreate() {
    this.btn_yuaanzhu.on('tap', () => CommonProxy.reqLegionAssistAssist(this.data.assist_id))
  }

  setInfo(assist: LegionAssist) {
    this.data = assist
    const { assist_id, assist_role, assist_type, assister } = assist
    this.lbl_title.setVar('value', assist_role!.name).flushVars()
    this.nd_head.setInfo(assist_role!)
    this.lbl_desc.text = GData.aaa.sLegionAidDataPool.getLine(assist_type)!.desc
    this.progress_exp.setProgress(assister.length)
    // Nobody can help himself, so the player's own request has no button.
    this.btn_yuaanzhu.visible = assist_role!.uid !== GData.myUserInfoPool.uid
    // Also gray if the request has left the data pool, as `isAssist` returns true for an unknown
    // id.
    this.btn_yuaanzhu.grayed = GData.myJunTuanDataPool.isAssist(assist_id)
  }
}
