import { MainHudChatCompUI } from '#gen/ui/MainHUD'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import type { PanelBase } from '../../core/PanelBase'
import { chatLineText, readChatLine } from './chatLine'

const channels: Record<number, string> = { 1: '世界', 2: '军团', 3: '未定义', 4: '未定义' }

/** The newest line of the chat. */
export class MainHudChatComp extends MainHudChatCompUI {
  addListeners(home: PanelBase) {
    home.onEvent('EVENT_Chat_RECEIVE_MSG', () => this.setInfo())
  }

  setInfo() {
    const line = GData.myChatDataPool?.lastMsg
    if (!line) return GLog.logD('#无最新消息')
    const channel = channels[line.data?.channel ?? 0]
    if (channel) this.lbl_channel.setVar('value', channel).flushVars()
    this.lbl_text
      .setVar('name', line.sender?.name ?? '')
      .setVar('value', chatLineText(readChatLine(line)))
      .flushVars()
  }
}
