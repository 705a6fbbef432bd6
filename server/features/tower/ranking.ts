import { bandOf } from '../../../src/tables'
import { type Climber, climbed, together } from '../../climbers'
import { shared } from '../../feature'
import { isInhabitant } from '../../inhabitants'
import type { Player } from '../../player'
import { lastingRanking } from '../../ranking'
import type { Realm } from '../../realm'
import { tables } from '../../tables'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { rankedWeek } from './week'

/** Key of a `Mail` row. */
const weekEnded = 6

const ranking = shared('tower', () => ({
  /** Number and end of the ranking's week. */
  number: 0,
  ends: 0,
  isPaid: true,
  /** Players only. Inhabitants aren't saved here. */
  climbers: [] as Climber[],
}))

const prizes = payout<{ rank: number; floor: number }>('tower', (player, { rank, floor }, sentAt) => {
  const params = { floor: String(floor), rank: String(rank) }
  const items = bandOf(tables.sEndlessRankDataPool.getLines(), rank)?.reward
  sendMail(player, { template: weekEnded, params, items, sentAt })
})

/** Inhabitants climb as well. Their floor depends on their power, and rises from day to day. */
const leastLevel = 20
const lastDay = 7

/** The floor that a hero of this power reaches in a whole week, estimated with `tools/career.ts`. */
const floorAt = (power: number) => 0.37 * (Math.sqrt(power) - 145)

function madeUp(realm: Realm, day: number): Climber[] {
  const share = (43 + day) / 50
  const top = tables.sEndlessTowerDataPool.getLines().length
  return realm.residents
    .filter(({ uid, role }) => isInhabitant(uid) && role.level >= leastLevel)
    .map(({ uid, role }) => ({
      uid,
      floor: Math.min(top, Math.floor(share * floorAt(role.power))),
    }))
    .filter(({ floor }) => floor > 0)
}

/** Enters a player's new record of this week in the ranking. */
export function climb({ realm, uid }: Player, floor: number) {
  const current = ranking(realm)
  const { number, ends } = rankedWeek(realm)
  if (current.number !== number) {
    payWeek(realm)
    Object.assign(current, { number, ends, isPaid: false, climbers: [] })
  }
  current.climbers = climbed(current.climbers, { uid, floor })
  rankingOf.forget(realm)
}

/** The score is one less than the floor, as the client adds 1. */
const rankingOf = lastingRanking(realm => {
  const { number, day } = rankedWeek(realm)
  const current = ranking.read(realm)
  const climbers = together(current.number === number ? current.climbers : [], madeUp(realm, day))
  return climbers.map(({ uid, floor }) => ({ uid, score: floor - 1 }))
})

export const payAt = (realm: Realm) => (ranking(realm).isPaid ? undefined : ranking(realm).ends)

/** Mails the rewards for the ranks of the week. */
export function payWeek(realm: Realm) {
  const current = ranking(realm)
  if (current.isPaid) return
  current.isPaid = true
  const climbers = together(current.climbers, madeUp(realm, lastDay))
  prizes(
    realm,
    climbers.map((climber, index) => ({ ...climber, rank: index + 1 })),
  )
}

export const sendRanking = (player: Player) => player.send('RespEndlessRank', rankingOf(player))
