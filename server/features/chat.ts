import { type ChatMsg, MessageType, readChatMsg, writeChatMsg } from '../../src/proto/chatLine'
import { configNumber, FunctionUnLockType, notices } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import type { Realm } from '../realm'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { writtenText } from '../writing'
import { Channel, sayToLegion, sayToWorld, sendHistory } from './chat/lines'
import { legionIdOf, ownLegion } from './legion/legions'
import { needOpen } from './unlock'

const longest = 60
/** Limit for the world chat of a server, as each line is sent to everybody. */
const linesASecond = 10

/** The legion whose chat history the client has received, and the player's last request for help that was posted. */
const state = part('chat', () => ({ legion: 0, lastHelp: 0 }))

/** When each player last sent a message, and how many lines a server had in the current second. Not worth saving. */
const spokenAt = new WeakMap<Player, number>()
const heard = new WeakMap<Realm, { second: number; lines: number }>()

/** Returns the message to send, or refuses it. Undefined for a request for help that the legion has already seen. */
function check(player: Player, { typ, pS, pN }: ChatMsg, channel: number): ChatMsg | undefined {
  if (typ === MessageType.text) {
    const text = writtenText(pS)
    if (!text) refuse(notices.nothingWritten)
    if ([...text].length > longest) refuse(notices.cannotBeSent)
    return { typ, pS: text, pN: 0 }
  }
  if (typ === MessageType.emoj) {
    if (!tables.sEmojiDataPool.getLine(pN + 1)) refuse(`No emoji ${pN}`)
    return { typ, pS: '', pN }
  }
  const help = ownLegion(player)?.helps.find(({ id, uid }) => String(id) === pS && uid === player.uid)
  if (channel !== Channel.legion || !help) refuse('No request for help that this player can post here')
  if (help.id <= state(player).lastHelp) return
  state(player).lastHelp = help.id
  return { typ, pS, pN: 0 }
}

/** Allows one second less than the client does, as two lines may arrive closer together than they were sent. */
function needPause(player: Player) {
  const now = Date.now() / 1000
  if (now - (spokenAt.get(player) ?? 0) < configNumber('chatPause') - 1) refuse(notices.speaksTooFast)
  spokenAt.set(player, now)
}

function needQuiet(realm: Realm) {
  const second = Math.floor(Date.now() / 1000)
  const last = heard.get(realm)
  const lines = last?.second === second ? last.lines + 1 : 1
  if (lines > linesASecond) refuse(notices.speaksTooFast)
  heard.set(realm, { second, lines })
}

/** The chats of a server and of its legions. */
export const chat: Feature = {
  after: ['legion'],
  login: sendHistory,
  reconnect: sendHistory,

  settle(player) {
    const legion = legionIdOf(player)
    if (state(player).legion === legion) return
    state(player).legion = legion
    sendHistory(player)
  },

  requests: {
    ReqChat(player, { channel, content }) {
      const legion = legionIdOf(player)
      if (channel === Channel.world) needOpen(player, FunctionUnLockType.CHAT)
      else if (channel !== Channel.legion) refuse(`No channel ${channel}`)
      else if (!legion) refuse(notices.joinLegionFirst)
      const message = check(player, readChatMsg(content) ?? refuse('Not a valid chat message'), channel)
      if (!message) return
      if (message.typ !== MessageType.help) needPause(player)
      if (channel === Channel.world) needQuiet(player.realm)
      if (channel === Channel.world) sayToWorld(player, writeChatMsg(message))
      else sayToLegion(player, legion, writeChatMsg(message))
    },
  },
}
