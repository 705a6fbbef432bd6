import { GData } from '../core/GData'
import { GFun } from '../core/GFun'
import { GNet } from '../net/GNet'
import { configNumber, FunctionUnLockType } from '../tables'
import { noticeText } from './notice'

export enum MessageType {
  text,
  emoj,
  /** Asks the legion for help. */
  help,
  /** A line of the system; never sent. */
  buy,
}

export enum ChatChannel {
  world = 1,
  legion,
}

/** A line of the chat as it travels. */
export interface ChatMsg {
  typ: MessageType
  /** What was typed, or the number of the legion's assistance. */
  pS: string
  /** The number of the emoji. */
  pN: number
}

/** The one way into the chat. Tells the player why a line was not sent. */
export function sendChatMsg(message: ChatMsg, channel: ChatChannel): boolean {
  const refusal = refusalOf(message, channel)
  if (refusal !== undefined) {
    GFun.showMessage(refusal)
    return false
  }
  const { typ, pS, pN } = message
  GNet.sendMsg('ReqChat', { channel, content: JSON.stringify({ typ, pS, pN }) })
  return true
}

function refusalOf({ typ, pS }: ChatMsg, channel: ChatChannel): string | undefined {
  const user = GData.myUserInfoPool
  if (!user.canChat()) {
    const rate = configNumber('paidPoint')
    return noticeText(333, { value: Math.floor(user.chatLimit! / rate) })
  }
  if (channel === ChatChannel.world && !user.getFunctionUnlock(FunctionUnLockType.CHAT)) {
    return user.getFunctionUnlockTips(FunctionUnLockType.CHAT)
  }
  if (channel === ChatChannel.legion && !GData.myJunTuanDataPool?.myJunTuanInfo?.my_legion?.legion_id) {
    return noticeText(130)
  }
  if (typ === MessageType.text && !pS) return noticeText(131)
  // Asked last, since asking takes the turn.
  if (!GData.myChatDataPool?.isAllowedSend()) return noticeText(132)
}
