/*
 * Ties each menu button to its request and shows the buttons that fit the member and the player's
 * own position. `onCreate` attaches the handlers once; `setInfo` must run before a tap, as the
 * handlers take the member from `data`. The choice of buttons is made in `setInfo`, so a later
 * change of position shows when the menu is next opened.
 */
import type { NoticeId } from '#gen/names'
import type { LegionMember } from '#gen/proto'
import { JunTuanMemberOptCompUI } from '#gen/ui/JunTuan'
import { noticeText } from '../../common/notice'
import { queryRole } from '../../common/queryRole'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { escapeMarkup } from '../../engine/ui'
import { notices } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'
import { JunTuanPos } from './MyJunTuanDataPool'

/**
 * The menu for a member of the player's legion. On the player's own row, it shows what he can do himself, such as
 * leaving.
 */
export class JunTuanMemberOptComp extends JunTuanMemberOptCompUI {
  declare data: LegionMember

  override onCreate() {
    // An entry with a question waits for the player's consent, the others act at once. `btn_down`
    // and `btn_qingci` send the same request: the first is shown on an elder's row to the owner,
    // the second on the elder's own row.
    const acts: [button: keyof JunTuanMemberOptCompUI, act: (uid: number) => void, question?: NoticeId][] = [
      ['btn_info', queryRole],
      ['btn_up', uid => JunTuanProxy.reqLegionPromote(JunTuanPos.ELDER, uid)],
      ['btn_down', uid => JunTuanProxy.reqLegionPromote(JunTuanPos.MEMBER, uid)],
      ['btn_qingci', uid => JunTuanProxy.reqLegionPromote(JunTuanPos.MEMBER, uid)],
      ['btn_delmember', uid => JunTuanProxy.reqLegionKick(uid), notices.removeMemberQuestion],
      ['btn_zhuanrang', uid => JunTuanProxy.reqLegionTransfer(uid), notices.transferLegionQuestion],
      ['btn_leave', () => JunTuanProxy.reqLegionQuit(), notices.leaveLegionQuestion],
      ['btn_deljuntuan', () => JunTuanProxy.reqLegionDismiss(), notices.dismissLegionQuestion],
    ]
    for (const [button, act, question] of acts)
      this.getChild(button)!.on('tap', () => {
        // The uid is read before the question appears, so a menu reopened for someone else
        // meanwhile can't change whom the confirmed act concerns.
        const { uid, name } = this.data.member!
        this.removeFromParent()
        // The name is put into a template, so it is escaped to keep its characters from acting as
        // markup.
        if (question) GFun.ask(noticeText(question, { value: escapeMarkup(name) }), () => act(uid))
        else act(uid)
      })
  }

  setInfo(data: LegionMember) {
    this.data = data
    const { member, position } = data
    const own = GData.myJunTuanDataPool.myPosition
    const isMine = member!.uid === GData.myUserInfoPool.uid
    const isOwner = own === JunTuanPos.OWNER
    this.btn_info.visible = !isMine
    this.btn_up.visible = !isMine && isOwner && position === JunTuanPos.MEMBER
    this.btn_down.visible = !isMine && isOwner && position === JunTuanPos.ELDER
    // Positions rise with rank, and the comparison is strict: an elder (1) can remove a member
    // (0), but neither another elder (1) nor the owner (2).
    this.btn_delmember.visible = !isMine && own > position
    this.btn_zhuanrang.visible = !isMine && isOwner
    this.btn_deljuntuan.visible = isMine && isOwner
    // The owner gets the button to dismiss the legion in place of this one.
    this.btn_leave.visible = isMine && !isOwner
    this.btn_qingci.visible = isMine && own === JunTuanPos.ELDER
  }
}
