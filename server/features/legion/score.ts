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
const chestsOfYesterday = 3401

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
  const legion = ownLegion(player) ?? refuse('The player is not in a legion')
  const { openedChests } = membership(player)
  if (!openedChests.includes(id)) {
    const chest = reachedBy(player.realm, legion, momentOf(player)).find(row => row.id === id)
    if (!chest) refuse(`Chest ${id} is still closed`)
    openedChests.push(id)
    give(player, chest.reward)
  }
  sendChests(player)
}

/** Sends the contents of yesterday's unopened chests by mail, if the player has summoned anything that day. */
export function endDay(player: Player) {
  bringPoints(player)
  const own = membership(player)
  const legion = ownLegion(player)
  if (legion && own.points) {
    const chests = reachedBy(player.realm, legion, { day: own.day, now: own.day })
    const items = chests.filter(({ id }) => !own.openedChests.includes(id)).flatMap(({ reward }) => reward)
    if (items.length) sendMail(player, { template: chestsOfYesterday, items })
  }
  const { day } = momentOf(player)
  Object.assign(own, { day, points: 0, brought: 0, openedChests: [], asked: [], helped: 0 })
}
