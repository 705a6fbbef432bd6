import { configGroups, configNumber, notices } from '../../../src/tables'
import { give } from '../../items'
import type { Player } from '../../player'
import type { Realm } from '../../realm'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import type { TimedLevel } from '../../timedLevel'
import { circleLevel } from '../moFaZhen'
import { progress } from '../quest'
import { houseLevel } from '../treasure/house'
import {
  endHelps,
  type KnownLegion,
  membership,
  newNumber,
  opened,
  ownLegion,
  remove,
  tellLegion,
} from './legions'
import { toHelp } from './messages'

/** The level-ups that members can speed up for each other, by row of `LegionAid`. */
const levels: Record<number, TimedLevel> = { 1: circleLevel, 2: houseLevel }

/** A request ends after this many helpers. */
const mostHelpers = 10
/** `op` for `give`: the client shows the reward in a window that closes by itself. */
const closesItself = 50

const AskResult = { posted: 0, refused: 1 } as const

/** Posts a request for help. A player can do this once a day for each kind, while the level-up is in progress. */
export function askForHelp(player: Player, kind: number): number {
  const { asked, awaited } = membership(player)
  const legion = ownLegion(player)
  if (!legion || !levels[kind]?.nextAt(player) || asked.includes(kind)) return AskResult.refused
  asked.push(kind)
  awaited.push(kind)
  post(player.realm, legion, player.uid, kind)
  return AskResult.posted
}

export function post(
  realm: Realm,
  legion: KnownLegion,
  uid: number,
  kind: number,
  helpers: readonly number[] = [],
) {
  const help = { id: newNumber(realm), uid, kind, helpers: [...helpers], at: realm.now }
  endHelps(realm, legion, other => other.uid === uid && other.kind === kind)
  opened(realm, legion).helps.push(help)
  tellLegion(realm, legion.id, 'RespLegionAssistUpdate', { assists: toHelp(realm, help) })
  return help
}

/** Posts the requests that a player brings along from his last legion, with the helpers that they have had there. */
export function postAgain(player: Player) {
  const own = membership(player)
  const legion = ownLegion(player)!
  for (const { kind, helpers } of own.helps.splice(0))
    if (own.awaited.includes(kind)) post(player.realm, legion, player.uid, kind, helpers)
}

/** Adds a helper to a request, which shortens the level-up by as much as an hourglass. */
export function lendHand(realm: Realm, legion: KnownLegion, { id }: { id: number }, uid: number) {
  const help = opened(realm, legion).helps.find(help => help.id === id)!
  help.helpers.push(uid)
  const level = levels[help.kind]!
  const [, seconds] = configGroups('hourglass')[0] as [item: number, seconds: number]
  realm.world.afterwards(help.uid, asker => {
    if (level.nextAt(asker)) level.shorten(asker, seconds)
  })
  if (help.helpers.length >= mostHelpers) endHelps(realm, legion, other => other.id === id)
  else if (realm.world.find(help.uid))
    tellLegion(realm, legion.id, 'RespLegionAssistUpdate', { assists: toHelp(realm, help) })
}

export function helpMember(player: Player, id: number) {
  const legion = ownLegion(player) ?? refuse(notices.joinLegionFirst)
  const help =
    legion.helps.find(help => help.id === id && player.world.find(help.uid)) ?? refuse(notices.helpIsOver)
  if (help.uid === player.uid || help.helpers.includes(player.uid))
    refuse("A member can't help himself, or help twice")
  const isPaid = membership(player).helped++ < configNumber('legionHelpsPaid')
  player.send('RespLegionAssistAssist', { assist_id: id, no_reward: isPaid ? 0 : 1 })
  if (isPaid) give(player, tables.sLegionAidDataPool.getLine(help.kind)!.reward, closesItself)
  progress(player, 'helpLegion')
  lendHand(player.realm, legion, help, player.uid)
}

/** Ends the player's requests for help whose level-up is complete. */
export function endOwnHelps(player: Player) {
  const { awaited } = membership(player)
  const done = awaited.filter(kind => !levels[kind]!.nextAt(player))
  if (!done.length) return
  remove(awaited, kind => done.includes(kind))
  const legion = ownLegion(player)
  if (legion) endHelps(player.realm, legion, ({ uid, kind }) => uid === player.uid && done.includes(kind))
}
