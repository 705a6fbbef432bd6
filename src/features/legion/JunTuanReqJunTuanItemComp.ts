/*
 * Shows a legion's name, level and size, and sends the decision on its request to merge. Both
 * buttons go through `answer`, which takes the legion from the `data` set by the last `setInfo`.
 */
import type { LegionMergeReq } from '#gen/proto'
import { JunTuanReqJunTuanItemCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { notices } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'
import { JunTuanPos } from './MyJunTuanDataPool'

/** Another legion that wants to merge into the player's. The owner of the player's legion decides. */
export class JunTuanReqJunTuanItemComp extends JunTuanReqJunTuanItemCompUI {
  declare data: LegionMergeReq

  override onCreate() {
    this.btn_pizhun.on('tap', async () => {
      // The notice waits for the result and is skipped if that is falsy. A refusal shows no notice
      // here.
      if (await this.answer(true)) GFun.showMessageNotice(notices.mergeAllowed)
    })
    this.btn_jujue.on('tap', () => this.answer(false))
  }

  private answer(isAllowed: boolean) {
    return JunTuanProxy.reqLegionMergeApprove(isAllowed, this.data.legion!.legion_id)
  }

  setInfo(request: LegionMergeReq) {
    this.data = request
    const { name, level, member_number } = request.legion!
    this.lbl_name.text = name
    this.lbl_level.setVar('value', level).flushVars()
    this.lbl_num.text = String(member_number)
    // Elders can open the window with these rows too, but for them both buttons stay hidden.
    const isOwner = GData.myJunTuanDataPool.myPosition === JunTuanPos.OWNER
    this.btn_pizhun.visible = this.btn_jujue.visible = isOwner
  }
}
