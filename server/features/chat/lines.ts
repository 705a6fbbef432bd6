import type { RespChat } from '#gen/proto'
import { MessageType, readChatMsg } from '../../../src/proto/chatLine'
import { sharedEach } from '../../feature'
import { cardOf } from '../../people'
import type { Player } from '../../player'
import type { Realm } from '../../realm'
import { legionIdOf, legionsOf, tellLegion } from '../legion/legions'

export const Channel = { world: 1, legion: 2 } as const

/** How many lines of a channel are kept for players who come later. */
const kept = { [Channel.world]: 60, [Channel.legion]: 30 }

/** The lines of each channel. Its id is 0 for the world chat, otherwise the id of the legion. */
const linesOf = sharedEach('chat', () => ({ lines: [] as RespChat[] }))

/**
 * The lines that are kept of a channel. Requests for help are removed when they are over, as they would crowd out the
 * conversation.
 */
function keptOf(realm: Realm, id: number) {
  const helps = legionsOf(realm).find(legion => legion.id === id)?.helps ?? []
  return linesOf.read(realm, id).lines.filter(({ data }) => {
    const said = readChatMsg(data!.content)
    return said?.typ !== MessageType.help || helps.some(help => String(help.id) === said.pS)
  })
}

/** Sends a line to everybody in a channel, including the speaker. */
function say(speaker: Player, channel: 1 | 2, line: { content?: string; sys_id?: number }, legion = 0) {
  const { realm } = speaker
  const { content = '', sys_id = 0 } = line
  const message = { sender: cardOf(speaker), data: { channel, content }, send_time: realm.now, sys_id }
  linesOf(realm, legion).lines = [...keptOf(realm, legion), message].slice(-kept[channel])
  if (legion) tellLegion(realm, legion, 'RespChat', message)
  else realm.announce('RespChat', message)
}

export const sayToWorld = (speaker: Player, content: string) => say(speaker, Channel.world, { content })

export const sayToLegion = (speaker: Player, legion: number, content: string) =>
  say(speaker, Channel.legion, { content }, legion)

/** Announces something that has happened to a player. `sys_id` is the row of `ShowTxt` with the text. */
export const tellWorld = (speaker: Player, sys_id: number) => say(speaker, Channel.world, { sys_id })

/** Sends the earlier lines of all channels that the player can read. */
export function sendHistory(player: Player) {
  const legion = legionIdOf(player)
  const channels = legion ? [0, legion] : [0]
  const chats = channels.flatMap(id => keptOf(player.realm, id))
  player.send('RespChatHistroy', { chats })
}
