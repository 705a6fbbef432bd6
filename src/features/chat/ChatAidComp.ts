/*
 * Shows a request for help inside a chat line. The line carries only an id, so setInfo looks up
 * the current state in the legion's list, and drawing the line again brings the progress up to
 * date.
 */
import { ChatAidCompUI } from '#gen/ui/Chat'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { CommonProxy } from '../../net/CommonProxy'
import { notices } from '../../tables'

/** A legion member's request for help. */
export class ChatAidComp extends ChatAidCompUI {
  private id = 0

  override onCreate() {
    this.btn_help.on('tap', () => CommonProxy.reqLegionAssistAssist(this.id))
  }

  setInfo(id: string) {
    const { junTuanAssistList } = GData.myJunTuanDataPool
    // The id arrives as the text of a chat message, hence the comparison as strings.
    const request = junTuanAssistList.find(({ assist_id }) => String(assist_id) === id)
    this.progress.visible = !!request
    // Players can't help with their own request.
    this.btn_help.visible = !!request && request.assist_role?.uid !== GData.myUserInfoPool.uid
    this.lbl_msg.text = request
      ? GData.aaa.sLegionAidDataPool.getLine(request.assist_type)!.desc
      : noticeText(notices.helpIsOver)
    // The id of an earlier request may remain stored, but the button that uses it is hidden by
    // now.
    if (!request) return
    this.id = request.assist_id
    this.progress.setProgress(request.assister.length)
    this.btn_help.grayed = GData.myJunTuanDataPool.isAssist(request.assist_id)
  }
}
