import type { RespChat, RespChatHistroy } from '#gen/proto'
import { ChatChannel, readChatLine } from '../../common/chat'
import type { PlayerPool } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { clock } from '../../engine/clock'
import { configNumber } from '../../tables'

/** Of a channel; what the server sends at first may be more. */
const mostLines = 121

/** What was said in the channels that the player hears. */
export class MyChatDataPool implements PlayerPool {
  private readonly lines = new Map<number, RespChat[]>()
  /** The newest line of any channel. */
  lastMsg?: RespChat
  /** When the player may speak again. */
  private speaksAt = Number.NEGATIVE_INFINITY

  init() {
    this.lines.clear()
    this.lastMsg = undefined
    this.speaksAt = Number.NEGATIVE_INFINITY
  }

  /** In the order in which they were said. */
  linesOf(channel: ChatChannel): readonly RespChat[] {
    return this.lines.get(channel) ?? []
  }

  onRespChatHistroy({ chats }: RespChatHistroy) {
    // After a broken line much of it is known: who reads finds his place in what stays the same.
    const known = new Map([...this.lines.values()].flat().map(line => [JSON.stringify(line), line]))
    const readable = chats.filter(isReadable).map(line => known.get(JSON.stringify(line)) ?? line)
    for (const channel of channels)
      this.lines.set(
        channel,
        readable.filter(({ data }) => data!.channel === channel),
      )
    this.lastMsg = readable.sort((a, b) => a.send_time - b.send_time).at(-1)
  }

  onRespChat(line: RespChat) {
    if (!isReadable(line)) return
    const { channel } = line.data!
    const lines = this.linesOf(channel)
    this.lines.set(channel, [...lines.slice(lines.length >= mostLines ? 1 : 0), line])
    this.lastMsg = line
  }

  /** Asking takes the turn: the next one comes some seconds later. */
  isAllowedSend() {
    if (clock.now < this.speaksAt) return false
    this.speaksAt = clock.now + configNumber('chatPause') * GTime.SECOND
    return true
  }
}

const channels = [ChatChannel.world, ChatChannel.legion]
const isReadable = (line: RespChat) =>
  !!line.sender && channels.includes(line.data?.channel ?? 0) && !!readChatLine(line)
