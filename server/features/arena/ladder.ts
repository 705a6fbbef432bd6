import type { FightArena, FightArenaRole } from '#gen/proto'
import type { Player } from '../../player'
import { between } from '../../random'
import type { Row } from '../../ranking'
import type { World } from '../../world'
import { isMadeUp, strengthOf } from './rivals'

/** Who joins. */
export const firstScore = 1000
/** The strongest of those who wait for players. */
const bestScore = 4000

const leastStake = 10
const mostStake = 30
const offered = 4
/** What a player's form becomes with a victory and a defeat: in the end he wins two fights of three. */
const [better, worse] = [1.07, 0.87]
/** Power says less and less about who wins the further two are apart. */
const [leastForm, mostForm] = [0.4, 1.5]
/** Places up and down from which rivals come. */
const reach = 6
/** Of so many he meets those who are about as strong: who stands at the top has all the strong ones below him. */
const view = 120

/** Places for those whom the server makes up, by their strength. */
export function rowsFor(world: World, uids: readonly number[]): Row[] {
  const strength = new Map(uids.map(uid => [uid, strengthOf(world, uid)]))
  return [...uids]
    .sort((a, b) => strength.get(b)! - strength.get(a)!)
    .map((uid, place) => ({
      uid,
      score: Math.round(bestScore - ((bestScore - firstScore) * place) / Math.max(1, uids.length - 1)),
    }))
}

/** The ladder as a day begins: players keep their points, and who is made up gets those of his strength of that day. */
export function nextDay(rows: readonly Row[], madeUp: readonly Row[]): Row[] {
  return [...rows.filter(({ uid }) => !isMadeUp(uid)), ...madeUp].sort((a, b) => b.score - a.score)
}

/** More points are further up: puts a row behind all that have as many. */
export function insert(rows: Row[], row: Row) {
  const place = rows.findIndex(({ score }) => score < row.score)
  rows.splice(place < 0 ? rows.length : place, 0, row)
}

/** From 1; 0 for who is not there. */
export const rankOf = (rows: readonly Row[], uid: number) => rows.findIndex(row => row.uid === uid) + 1

/** Gives points to somebody, or takes them; who is not there yet comes with them. */
export function change(rows: Row[], uid: number, points: number) {
  const rank = rankOf(rows, uid)
  // He keeps his place among those who have as many.
  if (rank && !points) return
  const [row] = rank ? rows.splice(rank - 1, 1) : []
  insert(rows, { uid, score: (row?.score ?? 0) + points })
}

/**
 * Moves both sides after a fight. An attacker who loses pays the whole stake, or a player who fights much would rise for
 * ever; a defender pays half. Heroes whom the server makes up keep their points.
 *
 * Players who lose on purpose lift nobody: a defender gains no more than the attacker pays. Revenge can be had at any
 * time, so there a defender gains nothing, and a winner no more than the loser pays.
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

/** Those around a player, the best first. */
function around(rows: readonly Row[], uid: number) {
  const at = rankOf(rows, uid) - 1
  return { above: rows.slice(0, at), below: rows.slice(at + 1) }
}

/** What he can beat, as a part of his power: his last fights tell. */
export const nextForm = (form: number, isWon: boolean) =>
  Math.min(mostForm, Math.max(leastForm, form * (isWon ? better : worse)))

/**
 * Rivals who are about as strong as the player, one of them from above him unless he is the first. Whom he has met
 * lately is left out.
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

/** The rows of those who come closest to what a player can beat, in their order. */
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

/** Somebody near him whom the server makes up. */
export function chooseAttacker(player: Player, rows: readonly Row[]) {
  const { above, below } = around(rows, player.uid)
  const isStranger = ({ uid }: Row) => isMadeUp(uid)
  const near = [...above.filter(isStranger).slice(-reach), ...below.filter(isStranger).slice(0, reach)]
  return some(player, near, 1)[0]?.uid
}

/** So many of a list, in its order. */
export function some(player: Player, list: readonly Row[], count: number) {
  const left = [...list]
  while (left.length > count) left.splice(between(player, 0, left.length - 1), 1)
  return left
}
