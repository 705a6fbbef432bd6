import { MainHudChatCompUI } from '#gen/ui/MainHUD'
import { GLog } from '../../core/GLog'
import { chatLineText, readChatLine } from './chatLine'
import { neighbours } from './neighbours'
import { listen, type Reactions, stopListening } from './reactions'

const channels: Record<number, string> = { 1: '世界', 2: '军团', 3: '未定义', 4: '未定义' }

/** The newest line of the chat. */
export class MainHudChatComp extends MainHudChatCompUI {
  private readonly reactions: Reactions = { EVENT_Chat_RECEIVE_MSG: this.setInfo }

  addListeners() {
    listen(this, this.reactions)
  }

  removeListeners() {
    stopListening(this, this.reactions)
  }

  setInfo() {
    const line = neighbours.myChatDataPool?.lastMsg
    if (!line) return GLog.logD('#无最新消息')
    const channel = channels[line.data?.channel ?? 0]
    if (channel) this.lbl_channel.setVar('value', channel).flushVars()
    this.lbl_text
      .setVar('name', line.sender?.name ?? '')
      .setVar('value', chatLineText(readChatLine(line)))
      .flushVars()
  }
}
