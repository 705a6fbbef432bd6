import type { FightArena, FightArenaRole } from '#gen/proto'
import type { Player } from '../../player'
import { between } from '../../random'
import type { Row } from '../../ranking'
import type { World } from '../../world'
import { isMadeUp, strengthOf } from './rivals'

/** The score of a new player. */
export const firstScore = 1000
/** The score of the strongest bot. */
const bestScore = 4000

const leastStake = 10
const mostStake = 30
const offered = 4
/** Factors for a player's form after a victory and after a defeat. They lead to two victories in three fights. */
const [better, worse] = [1.07, 0.87]
/** Limits of a player's form. Beyond them, power says little about who wins. */
const [leastForm, mostForm] = [0.4, 1.5]
/** A rival is drawn from this many suitable candidates, an attacker from as many above and below the player. */
const reach = 6
/** Rivals are searched for this many places up and down. A player at the top has all strong ones below him. */
const view = 120

/** Creates the rows of bots. The stronger a bot, the higher its score. */
export function rowsFor(world: World, uids: readonly number[]): Row[] {
  const strength = new Map(uids.map(uid => [uid, strengthOf(world, uid)]))
  return [...uids]
    .sort((a, b) => strength.get(b)! - strength.get(a)!)
    .map((uid, place) => ({
      uid,
      score: Math.round(bestScore - ((bestScore - firstScore) * place) / Math.max(1, uids.length - 1)),
    }))
}

/** The ladder for a new day: players keep their scores, bots get new ones for their current strength. */
export function nextDay(rows: readonly Row[], madeUp: readonly Row[]): Row[] {
  return [...rows.filter(({ uid }) => !isMadeUp(uid)), ...madeUp].sort((a, b) => b.score - a.score)
}

/** Adds a row, below all others with the same score. */
export function insert(rows: Row[], row: Row) {
  const place = rows.findIndex(({ score }) => score < row.score)
  rows.splice(place < 0 ? rows.length : place, 0, row)
}

/** Ranks count from 1. Returns 0 for a uid that isn't on the ladder. */
export const rankOf = (rows: readonly Row[], uid: number) => rows.findIndex(row => row.uid === uid) + 1

/** Adds points to a score, or takes them. A uid that isn't on the ladder yet joins with these points. */
export function change(rows: Row[], uid: number, points: number) {
  const rank = rankOf(rows, uid)
  // Without a change, the row keeps its place among equal scores.
  if (rank && !points) return
  const [row] = rank ? rows.splice(rank - 1, 1) : []
  insert(rows, { uid, score: (row?.score ?? 0) + points })
}

/**
 * Updates both scores after a fight. An attacker who loses pays the whole stake, otherwise a player could rise for ever
 * by fighting a lot. A defender who loses pays half. Bots keep their scores.
 *
 * Players can't help each other by losing on purpose: a defender gains no more than the attacker pays. Revenge can be
 * taken at any time, so a defender gains nothing from it, and a winner gains no more than the loser pays.
 */
export function score(
  rows: Row[],
  attacker: number,
  defender: number,
  isWon: boolean,
  isRevenge = false,
): FightArena {
  const standings = () => [attacker, defender].map(uid => ({ rank: rankOf(rows, uid), ...rowOf(rows, uid) }))
  const before = standings()
  const [winner, loser] = isWon ? before : [...before].reverse()
  const ahead = loser!.score - winner!.score
  const stake = Math.min(mostStake, Math.max(leastStake, 20 + Math.round(ahead / 25)))
  const isBetweenPlayers = !isMadeUp(attacker) && !isMadeUp(defender)
  const isEven = isBetweenPlayers && (isRevenge || !isWon)
  const price = Math.min(loser!.score, isWon && !isEven ? Math.floor(stake / 2) : stake)
  const gain = !isEven ? stake : isWon || !isRevenge ? price : 0
  if (!isMadeUp(winner!.uid)) change(rows, winner!.uid, gain)
  if (!isMadeUp(loser!.uid)) change(rows, loser!.uid, -price)
  const [own, other] = standings().map(
    ({ rank, score }, side): FightArenaRole => ({
      rank,
      score,
      rank_change: before[side]!.rank - rank,
      score_change: score - before[side]!.score,
    }),
  )
  return { attacker: own, defeater: other }
}

export const rowOf = (rows: readonly Row[], uid: number) => rows[rankOf(rows, uid) - 1]!

/** The rows above a player and those below him, the best first. */
function around(rows: readonly Row[], uid: number) {
  const at = rankOf(rows, uid) - 1
  return { above: rows.slice(0, at), below: rows.slice(at + 1) }
}

/** The player's form after a fight. It is the share of his own power that he can beat, judged by his last fights. */
export const nextForm = (form: number, isWon: boolean) =>
  Math.min(mostForm, Math.max(leastForm, form * (isWon ? better : worse)))

/**
 * Chooses rivals whom the player can just about beat. One of them ranks above him, unless he is first. Recent rivals
 * are left out.
 */
export function chooseRivals(player: Player, rows: readonly Row[], met: readonly number[], form: number) {
  const isFresh = ({ uid }: Row) => !met.includes(uid)
  const { above, below } = around(rows, player.uid)
  const [up, down] = [above.filter(isFresh).slice(-view), below.filter(isFresh).slice(0, view)]
  const higher = some(player, alike(player, form, up), 1)
  const others = [...up, ...down].filter(row => !higher.includes(row))
  return [...higher, ...some(player, alike(player, form, others), offered - higher.length)].map(
    ({ uid }) => uid,
  )
}

/** The rows whose strength is closest to what the player can beat, in ladder order. */
function alike(player: Player, form: number, rows: readonly Row[]) {
  const distance = new Map(
    rows.map(row => [
      row,
      Math.abs(Math.log(strengthOf(player.world, row.uid) / (form * player.role.power))),
    ]),
  )
  const nearest = [...rows].sort((a, b) => distance.get(a)! - distance.get(b)!).slice(0, reach)
  return rows.filter(row => nearest.includes(row))
}

/** A bot near the player on the ladder. */
export function chooseAttacker(player: Player, rows: readonly Row[]) {
  const { above, below } = around(rows, player.uid)
  const isStranger = ({ uid }: Row) => isMadeUp(uid)
  const near = [...above.filter(isStranger).slice(-reach), ...below.filter(isStranger).slice(0, reach)]
  return some(player, near, 1)[0]?.uid
}

/** Picks `count` random rows, and keeps their order. */
export function some(player: Player, list: readonly Row[], count: number) {
  const left = [...list]
  while (left.length > count) left.splice(between(player, 0, left.length - 1), 1)
  return left
}
