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

/** Seconds after which the legion hears of a piece. */
const pause = 60
/** Row of Mail. */
const chestsOfYesterday = 3401

/** The player has summoned pieces. This runs with each: the legion hears of them together, a little later. */
export function countForLegion(player: Player, pieces: number) {
  const own = membership(player)
  own.points += pieces
  if (own.id) own.bringsAt ||= player.now + pause
}

/** Tells the legion what its member has summoned. */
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

/** Each chest once a day, in whatever legion. */
export function openChest(player: Player, id: number) {
  bringPoints(player)
  const legion = ownLegion(player) ?? refuse('In no legion')
  const { openedChests } = membership(player)
  if (!openedChests.includes(id)) {
    const chest = reachedBy(player.realm, legion, momentOf(player)).find(row => row.id === id)
    if (!chest) refuse(`Chest ${id} is closed`)
    openedChests.push(id)
    give(player, chest.reward)
  }
  sendChests(player)
}

/** What yesterday's chests still hold comes by mail to who has done something for them. */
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
