import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLoading, LoadingType } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { SimpleTool } from '../../core/SimpleTool'
import { type NoticeReply, reqNotice, tellFailure } from '../accountService'

/** Longest wait for the announcements in milliseconds. */
const longestWait = 5000

/** A fingerprint of the announcements, stored when they have been shown. */
const markOf = ({ data = [] }: NoticeReply) => SimpleTool.md5(JSON.stringify(data))

/** The announcements of the login screen. New ones open by themselves once. */
export class LoginNotices {
  private reply?: NoticeReply
  /** Runs when they have arrived. */
  private next?: () => void

  listen() {
    GEvent.on('EVENT_NOTICE_DETAIL', this, this.onReply)
  }

  forget() {
    GEvent.off('EVENT_NOTICE_DETAIL', this, this.onReply)
    this.stopWaiting()
  }

  /** Shows only announcements that are new on this device, so that a returning player goes straight on. */
  showNew() {
    if (!this.reply) this.waitFor(this.showNew)
    else if (GData.getLocalData('notice', '', false) !== markOf(this.reply)) this.show()
  }

  show() {
    const { reply } = this
    if (!reply) this.waitFor(this.show)
    else if (reply.code === 200 && reply.data?.length) {
      GData.setLocalData('notice', markOf(reply), false)
      GModule.openPanel('Setting', 'SettingGongGaoPanel', { param: reply })
    }
  }

  private waitFor(next: () => void) {
    this.next = next
    // Ask again, as the first request may have been lost.
    reqNotice(this.giveUp)
    GLoading.showMsg('载入中...', 50, 100, LoadingType.MOUDLE)
    GTime.once(longestWait, this, this.giveUp, null, true)
  }

  /** Says so only to a player who has asked for them. */
  private readonly giveUp = (reason?: unknown) => {
    const { next } = this
    this.stopWaiting()
    if (next === this.show) tellFailure(reason)
  }

  private onReply(_: string, reply: NoticeReply) {
    this.reply = reply
    const { next } = this
    this.stopWaiting()
    next?.call(this)
  }

  private stopWaiting() {
    GTime.clear(this, this.giveUp)
    if (this.next) GLoading.removeLoading()
    this.next = undefined
  }
}
