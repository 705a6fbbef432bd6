import { ChatMainPanelUI } from '#gen/ui/Chat'
import { ChatChannel, MessageType, sendChatMsg } from '../../common/chat'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { FunctionUnLockType, notices } from '../../tables'
import type { ChatEmojItemComp } from './ChatEmojItemComp'

interface Typed {
  text: string
  hearers: number
}

/** The chat, with a channel for the world and one for the player's legion. */
export class ChatMainPanel extends PanelBase<ChatMainPanelUI> {
  static view = ChatMainPanelUI
  private channel = ChatChannel.world
  /**
   * `author` is the uid of the player whose text is in the field. `hearers` is its audience: the id of a legion, or 0
   * for the world.
   */
  private author = 0
  private hearers = 0
  /** Unsent texts for other audiences, by `hearers`. */
  private readonly drafts = new Map<number, string>()
  /** The last text that was sent. */
  private typed?: Typed

  override addListeners() {
    const { btn_close, btn_tab1, btn_tab2, btn_send, btn_emoj, input_feild, nd_emoj } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_tab1, () => this.turnTo(ChatChannel.world))
    this.onTap(btn_tab2, () => this.turnTo(ChatChannel.legion))
    this.onTap(btn_send, this.sendText)
    this.listen(input_feild, 'submit', this.sendText)
    this.onTap(btn_emoj, () => this.showEmojis(!nd_emoj.visible))
    this.onItem(nd_emoj.ls_emoj, this.sendEmoji)
    this.onEvent('EVENT_Chat_RECEIVE_MSG', () => this.baseui.nd_content.refresh())
    for (const event of [
      'EVENT_JUNTUAN_ASSIST_INFO',
      'EVENT_JUNTUAN_ASSIST_UPDATE',
      'EVENT_DAILY_RESET',
    ] as const)
      this.onEvent(event, () => this.baseui.nd_content.redraw())
    this.onEvent('EVENT_JUNTUAN_MYINFO', this.followLegion)
    this.onEvent('EVENT_FUNCTION_OPEN', this.invite)
  }

  override beforeAdd() {
    const { uid } = GData.myUserInfoPool
    if (uid !== this.author) {
      this.baseui.input_feild.text = ''
      this.drafts.clear()
    }
    this.author = uid
    this.showEmojis(false)
    this.turnTo(ChatChannel.world)
  }

  override onRemoved() {
    this.baseui.nd_content.rest()
  }

  // --- channels

  private turnTo(channel: ChatChannel) {
    const isAlone = channel === ChatChannel.legion && !GData.myJunTuanDataPool.isJoinJunTuan
    if (isAlone) GFun.showMessageNotice(notices.legionChatLocked)
    this.channel = isAlone ? ChatChannel.world : channel
    this.baseui.c1.page = this.channel - 1
    this.baseui.nd_content.show(this.channel)
    this.turnField(this.channel === ChatChannel.legion ? GData.myJunTuanDataPool.myLegionId : 0)
    this.invite()
  }

  /** Each audience has its own draft. The one for a legion that the player has left is kept in case he returns. */
  private turnField(hearers: number) {
    if (hearers === this.hearers) return
    const { input_feild } = this.baseui
    this.drafts.set(this.hearers, input_feild.text)
    this.hearers = hearers
    input_feild.text = this.drafts.get(hearers) ?? ''
  }

  /** While the world channel is locked, the prompt shows its requirement. */
  private invite() {
    const user = GData.myUserInfoPool
    const isOpen = this.channel !== ChatChannel.world || user.getFunctionUnlock(FunctionUnLockType.CHAT)
    this.baseui.input_feild.prompt = isOpen
      ? '说点什么吧'
      : user.getFunctionUnlockTips(FunctionUnLockType.CHAT)
  }

  /** Reacts if the player's legion changes while its channel is open. */
  private followLegion() {
    const { myLegionId, isJoinJunTuan } = GData.myJunTuanDataPool
    if (this.channel !== ChatChannel.legion || myLegionId === this.hearers) return
    // The legion was merged into another one, which includes the same people: the text stays in the field.
    if (isJoinJunTuan) {
      if (this.typed?.hearers === this.hearers) this.typed.hearers = myLegionId
      this.hearers = myLegionId
      return
    }
    GView.surprise(this.gui)
    this.baseui.input_feild.element.blur()
    this.showEmojis(false)
    this.turnTo(ChatChannel.world)
  }

  // --- sending

  private async sendText() {
    const { channel, hearers, baseui } = this
    const text = baseui.input_feild.text.trim()
    // The first tap has emptied the field, and this is an accidental second one.
    if (!text && !GView.isMeant) return
    const wish = sendChatMsg({ typ: MessageType.text, pS: text, pN: 0 }, channel)
    if (!wish?.isTaken) return
    const typed = { text, hearers }
    this.typed = typed
    GView.endTurn()
    baseui.input_feild.text = ''
    if (!(await wish)) this.giveBack(typed)
  }

  /** Restores a text that was refused or lost, so that the player need not type it again. */
  private giveBack(typed: Typed) {
    const { hearers, drafts } = this
    const { input_feild } = this.baseui
    if (typed.hearers !== hearers) drafts.set(typed.hearers, drafts.get(typed.hearers) || typed.text)
    else if (!input_feild.text) input_feild.text = typed.text
  }

  private showEmojis(isShown: boolean) {
    this.baseui.nd_emoj.visible = isShown
    if (isShown) this.baseui.nd_emoj.setInfo()
  }

  private sendEmoji({ data: emoji }: UIEvent<ChatEmojItemComp>) {
    sendChatMsg({ typ: MessageType.emoj, pS: '', pN: emoji.index }, this.channel)
    this.showEmojis(false)
  }
}
