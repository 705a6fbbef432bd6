import { notices } from '../../../src/tables'
import { give } from '../../items'
import type { Player } from '../../player'
import type { Realm } from '../../realm'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { sendMail } from '../mail'
import {
  addScore,
  type KnownLegion,
  type Moment,
  membership,
  momentOf,
  opened,
  ownLegion,
  scoreOf,
} from './legions'
import { sendChests, tellMembers } from './messages'

/** Seconds until a summoned piece is added to the legion's score. */
const pause = 60
/** Row of Mail. */
const unopenedChests = 3401

/** Counts summoned pieces. This runs with every summon, so the legion's score gets them together, a little later. */
export function countForLegion(player: Player, pieces: number) {
  const own = membership(player)
  own.points += pieces
  if (own.id) own.bringsAt ||= player.now + pause
}

/** Adds the player's latest pieces to the legion's score. */
export function bringPoints(player: Player) {
  const own = membership(player)
  const pieces = own.points - own.brought
  Object.assign(own, { brought: own.points, bringsAt: 0 })
  const legion = ownLegion(player)
  if (!legion || !pieces) return
  addScore(player.realm, legion, own.day, pieces)
  const open = reachedBy(player.realm, legion, momentOf(player)).length
  if (open <= legion.chests) return
  opened(player.realm, legion).chests = open
  tellMembers(player.realm, legion)
}

function reachedBy(realm: Realm, legion: KnownLegion, moment: Moment) {
  const score = scoreOf(realm, legion, moment)
  return tables.sLegionRewardDataPool.getLines().filter(({ reward_exp }) => reward_exp <= score)
}

/** A player can open each chest once a day, even if he changes his legion. */
export function openChest(player: Player, id: number) {
  bringPoints(player)
  const legion = ownLegion(player) ?? refuse(notices.joinLegionFirst)
  const { openedChests } = membership(player)
  if (!openedChests.includes(id)) {
    const chest = reachedBy(player.realm, legion, momentOf(player)).find(row => row.id === id)
    if (!chest) refuse(`Chest ${id} is still closed`)
    openedChests.push(id)
    give(player, chest.reward)
  }
  sendChests(player)
}

/**
 * Sends the contents of a legion's open chests by mail, except those that the player has opened. They count as opened
 * then, as he may still join another legion that day. When the day is over, he gets them only if he has summoned
 * anything.
 */
export function mailChests(player: Player, legion: KnownLegion) {
  const { day, points, openedChests } = membership(player)
  if (day <= player.now && !points) return
  const moment = { day, now: Math.min(day, player.now) }
  const chests = reachedBy(player.realm, legion, moment).filter(({ id }) => !openedChests.includes(id))
  openedChests.push(...chests.map(({ id }) => id))
  const items = chests.flatMap(({ reward }) => reward)
  if (items.length) sendMail(player, { template: unopenedChests, items })
}

export function endDay(player: Player) {
  bringPoints(player)
  const legion = ownLegion(player)
  if (legion) mailChests(player, legion)
  const { day } = momentOf(player)
  const fresh = { day, points: 0, brought: 0, openedChests: [], asked: [], helps: [], helped: 0 }
  Object.assign(membership(player), fresh)
}
