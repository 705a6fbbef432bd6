/*
 * Shows the last chat message as channel, name and text, or a greeting when there is none that can
 * be read, and redraws it on each new message or unlocked function.
 */
import { MainHudChatCompUI } from '#gen/ui/MainHUD'
import { readChatLine } from '../../common/chat'
import { GData } from '../../core/GData'
import type { PanelBase } from '../../core/PanelBase'
import { FunctionUnLockType } from '../../tables'
import { chatLineText } from './chatLine'

const channels: Record<number, string> = { 1: '世界', 2: '军团' }

/** The latest line of the chat. */
export class MainHudChatComp extends MainHudChatCompUI {
  addListeners(home: PanelBase) {
    // An unlock matters too, as it can turn the welcome into the invitation to speak.
    for (const event of ['EVENT_Chat_RECEIVE_MSG', 'EVENT_FUNCTION_OPEN'] as const)
      home.onEvent(event, () => this.setInfo())
  }

  setInfo() {
    const line = GData.myChatDataPool.lastMsg
    const said = line && readChatLine(line)
    // While the chat is empty, invites the player to speak if he can.
    const canSpeak = GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.CHAT)
    // A channel without an entry in `channels`, such as 3, is labelled 未定义.
    const [channel, name, text] = said
      ? [channels[line.data!.channel] ?? '未定义', line.sender!.name, chatLineText(said)]
      : (['聊天', '星环', canSpeak ? '和大家打个招呼吧' : '欢迎来到星环'] as const)
    this.lbl_channel.setVar('value', channel).flushVars()
    this.lbl_text.setVar('name', name).setVar('value', text).flushVars()
  }
}
