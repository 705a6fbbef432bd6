/*
 * Shows an applicant and sends the decision on him as a list with one uid.
 */
import type { LegionJoinReq } from '#gen/proto'
import { JunTuanReqMemberItemCompUI } from '#gen/ui/JunTuan'
import { JunTuanProxy } from './JunTuanProxy'

/** A player who wants to join. */
export class JunTuanReqMemberItemComp extends JunTuanReqMemberItemCompUI {
  declare data: LegionJoinReq

  override onCreate() {
    // The outer call fixes the decision, the inner one reads `data` at the tap. Reading it earlier
    // would fail, as `setInfo` hasn't run yet in `onCreate`.
    const answer = (isAllowed: boolean) => () =>
      JunTuanProxy.reqLegionJoinApprove(isAllowed, [this.data.member!.uid])
    this.btn_pizhun.on('tap', answer(true))
    this.btn_jujue.on('tap', answer(false))
  }

  setInfo(request: LegionJoinReq) {
    this.data = request
    const { name, level } = request.member!
    this.nd_head.setInfo(request.member!)
    this.nd_head.c1.page = 1
    this.lbl_name.text = name
    this.lbl_level.setVar('value', level).flushVars()
  }
}
