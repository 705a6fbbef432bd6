import type { RespChat } from '#gen/proto'
import { GData } from '../core/GData'
import { GFun } from '../core/GFun'
import { wishFor } from '../net/answers'
import { GNet } from '../net/GNet'
import { type ChatMsg, MessageType, readChatMsg, writeChatMsg } from '../proto/chatLine'
import { configNumber, FunctionUnLockType, notices } from '../tables'
import { noticeText } from './notice'

export { type ChatMsg, MessageType }

export enum ChatChannel {
  world = 1,
  legion,
}

/** Parses a chat line. Undefined for malformed ones, which are not shown. */
export function readChatLine({ data, sys_id }: RespChat): ChatMsg | undefined {
  if (sys_id)
    return GData.aaa.sShowTxtDataPool.getLine(sys_id)
      ? { typ: MessageType.buy, pS: '', pN: sys_id }
      : undefined
  const said = readChatMsg(data?.content ?? '')
  const isUnknown = said?.typ === MessageType.emoj && !GData.aaa.sEmojiDataPool.getLine(said.pN + 1)
  return isUnknown ? undefined : said
}

/** Sends a chat message, or tells the player why it can't be sent. All messages go through here. */
export function sendChatMsg(message: ChatMsg, channel: ChatChannel) {
  const refusal = refusalOf(message, channel)
  if (refusal !== undefined) return void GFun.showMessage(refusal)
  const { uid } = GData.myUserInfoPool
  const content = writeChatMsg(message)
  return wishFor({
    request: 'ReqChat',
    contents: `${channel} ${content}`,
    answer: 'RespChat',
    isAnswer: line => line.sender?.uid === uid && readChatLine(line)?.typ === message.typ,
    isFree: true,
    send: () => GNet.sendMsg('ReqChat', { channel, content }),
  })
}

function refusalOf({ typ, pS }: ChatMsg, channel: ChatChannel): string | undefined {
  const user = GData.myUserInfoPool
  if (!user.canChat()) {
    const rate = configNumber('paidPoint')
    return noticeText(notices.speakAfterPaying, { value: Math.floor(user.chatLimit! / rate) })
  }
  if (channel === ChatChannel.world && !user.getFunctionUnlock(FunctionUnLockType.CHAT)) {
    return user.getFunctionUnlockTips(FunctionUnLockType.CHAT)
  }
  if (channel === ChatChannel.legion && !GData.myJunTuanDataPool?.myJunTuanInfo?.my_legion?.legion_id) {
    return noticeText(notices.joinLegionFirst)
  }
  if (typ === MessageType.text && !pS) return noticeText(notices.nothingWritten)
  // This check comes last, as it uses up the player's turn. Requests for help have no rate limit.
  if (typ !== MessageType.help && !GData.myChatDataPool.isAllowedSend())
    return noticeText(notices.speaksTooFast)
}
