import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLoading, LoadingType } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { SimpleTool } from '../../core/SimpleTool'
import type { NoticeReply } from '../accountService'
import { LoginGE } from './LoginGE'

/** Milliseconds that the player waits for them at most. */
const longestWait = 5000

/** The announcements of the login screen: they come by themselves once, then when the player asks. */
export class LoginNotices {
  private reply?: NoticeReply
  private isAsked = false

  listen() {
    GEvent.on(LoginGE.EVENT_NOTICE_DETAIL, this, this.onReply)
  }

  forget() {
    GEvent.off(LoginGE.EVENT_NOTICE_DETAIL, this, this.onReply)
    this.stopWaiting()
  }

  /** Only what nobody has seen on this device: a returning player goes straight on. */
  showNew() {
    if (!this.reply?.data?.length) return
    const seen = SimpleTool.md5(JSON.stringify(this.reply.data))
    if (GData.getLocalData('notice', '', false) === seen) return
    GData.setLocalData('notice', seen, false)
    this.show()
  }

  show() {
    const { reply } = this
    if (!reply) {
      this.isAsked = true
      GLoading.showMsg('Loading...', 50, 100, LoadingType.MOUDLE)
      GTime.once(longestWait, this, this.stopWaiting, null, true)
    } else if (reply.code === 200 && reply.data?.length) {
      GModule.openPanel('Setting', 'SettingGongGaoPanel', { param: reply })
    }
  }

  private onReply(_: string, reply: NoticeReply) {
    this.reply = reply
    if (!this.isAsked) return
    this.stopWaiting()
    this.show()
  }

  private stopWaiting() {
    GTime.clear(this, this.stopWaiting)
    if (this.isAsked) GLoading.removeLoading()
    this.isAsked = false
  }
}
