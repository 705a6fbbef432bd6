import type { RespChat, RespChatHistroy } from '#gen/proto'
import { ChatChannel, readChatLine } from '../../common/chat'
import type { PlayerPool } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { clock } from '../../engine/clock'
import { configNumber } from '../../tables'

/** Lines kept per channel. The history that the server sends at first may be longer. */
const mostLines = 121

/** The lines of the player's channels. */
export class MyChatDataPool implements PlayerPool {
  private readonly lines = new Map<number, RespChat[]>()
  /** The newest line of any channel. */
  lastMsg?: RespChat
  /** When the player may send the next message. */
  private speaksAt = Number.NEGATIVE_INFINITY

  init() {
    this.lines.clear()
    this.lastMsg = undefined
    this.speaksAt = Number.NEGATIVE_INFINITY
  }

  /** Oldest first. */
  linesOf(channel: ChatChannel): readonly RespChat[] {
    return this.lines.get(channel) ?? []
  }

  onRespChatHistroy({ chats }: RespChatHistroy) {
    // After a reconnection, most lines are already known. Reusing their objects keeps the list where the player is
    // reading.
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

  /** Whether the player may send a message now. If so, the pause until the next one begins. */
  isAllowedSend() {
    if (clock.now < this.speaksAt) return false
    this.speaksAt = clock.now + configNumber('chatPause') * GTime.SECOND
    return true
  }
}

const channels = [ChatChannel.world, ChatChannel.legion]
const isReadable = (line: RespChat) =>
  !!line.sender && channels.includes(line.data?.channel ?? 0) && !!readChatLine(line)
