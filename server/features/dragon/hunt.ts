import type { LegionBossTrends } from '#gen/proto'
import { FunctionUnLockType } from '../../../src/tables'
import { shared, sharedEach } from '../../feature'
import type { Player } from '../../player'
import type { Row } from '../../ranking'
import type { Realm } from '../../realm'
import { tables } from '../../tables'
import { change, rankOf } from '../arena/ladder'
import { type KnownLegion, legionIdOf, legionOf, legionsOf, tellLegion } from '../legion/legions'
import { isOpen } from '../unlock'

const pointsPerStage = 100
/** The share of the victim's points that a won snipe takes. */
const loot = 0.1
/** How often a player can lose points in one day. */
const mostLosses = 3
const deedsKept = 50

/** The state of the hunt since the dragon came. */
export const huntOf = shared('dragonHunt', () => ({
  begun: 0,
  /** Points by uid, the best first. */
  rows: [] as Row[],
  /** How often each player has lost points, by uid. */
  losses: {} as Record<number, number>,
  /** Players who have left their legion and joined no other, by uid. */
  left: {} as Record<number, { legion: number; hasQuit: boolean }>,
  /** Actions of inhabitants have been carried out up to this time. 0 until a player can meet them. */
  played: 0,
  /** Planned snipes by inhabitants: the victim and the time. */
  ambushes: [] as { uid: number; at: number }[],
}))

export const beginHunt = (realm: Realm) =>
  Object.assign(huntOf(realm), { begun: realm.now, rows: [], losses: {}, left: {}, played: 0, ambushes: [] })

/** Each full stage of the damage meter gives 100 points, the current one its share. The minimum is 1 point. */
export function pointsFor(damage: number) {
  let points = 0
  let start = 0
  for (const { hp } of tables.sBossRankDataPool.getLines()) {
    if (damage < hp)
      return Math.max(1, points + Math.floor((pointsPerStage * (damage - start)) / (hp - start)))
    points += pointsPerStage
    start = hp
  }
  return points
}

// --- rankings

/** Everybody with points, the best first. */
export const ranking = (realm: Realm): Row[] =>
  huntOf.read(realm).rows.filter(({ uid, score }) => score > 0 && realm.world.has(uid))

export const scoreOf = (realm: Realm, uid: number) =>
  huntOf.read(realm).rows.find(row => row.uid === uid)?.score ?? 0

/** A legion's score is the sum of its current members' points. */
export function legionRanking(realm: Realm): { legion: KnownLegion; score: number }[] {
  const points = new Map(ranking(realm).map(({ uid, score }) => [uid, score]))
  return legionsOf(realm)
    .map(legion => ({
      legion,
      score: legion.members.reduce((sum, { uid }) => sum + (points.get(uid) ?? 0), 0),
    }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
}

/**
 * The ranks of legions that players have lost during the hunt, by uid: their leader has sent them away or dissolved the
 * legion, and they have joined no other. A legion without a score of its own ranks by the points of all who were in it.
 */
export function lostRanks(realm: Realm): Map<number, number> {
  const { left } = huntOf.read(realm)
  const rows = ranking(realm).filter(({ uid }) => left[uid])
  const scores = new Map(legionRanking(realm).map(({ legion, score }) => [legion.id, score]))
  const rankOf = (id: number) => {
    const own = rows.reduce((sum, { uid, score }) => sum + (left[uid]!.legion === id ? score : 0), 0)
    return 1 + [...scores.values()].filter(score => score > (scores.get(id) ?? own)).length
  }
  return new Map(
    rows.filter(({ uid }) => !left[uid]!.hasQuit).map(({ uid }) => [uid, rankOf(left[uid]!.legion)]),
  )
}

// --- deeds

/** The latest deeds by id of the legion, or of all legions under 0. They belong to the hunt that began at `begun`. */
const log = sharedEach('dragonDeeds', () => ({ begun: 0, deeds: [] as LegionBossTrends[] }))

export function deedsOf(realm: Realm, legion: number) {
  const { begun, deeds } = log.read(realm, legion)
  return begun === huntOf.read(realm).begun ? deeds : []
}

function note(realm: Realm, legion: number, deed: LegionBossTrends) {
  const deeds = [...deedsOf(realm, legion), deed].slice(-deedsKept)
  Object.assign(log(realm, legion), { begun: huntOf.read(realm).begun, deeds })
}

/** The last second in which players of other legions were sent a deed. */
const told = new WeakMap<Realm, number>()

/**
 * Stores a deed and sends it to players who are online. The player's own legion gets every deed at once, all others
 * only the first one in each second: otherwise a thousand players would flood each other all evening.
 */
function tell(realm: Realm, uid: number, defeater: string, score: number, isNews: boolean) {
  const legion_id = legionOf(realm, uid)?.id ?? 0
  const trend = { legion_id, attacker: nameOf(realm, uid), defeater, score }
  note(realm, 0, trend)
  if (legion_id) note(realm, legion_id, trend)
  if (!isNews) return
  tellLegion(realm, legion_id, 'RespLegionBossTrendNew', { trend })
  if (told.get(realm) === realm.now) return
  told.set(realm, realm.now)
  const isOther = (player: Player) =>
    player.sid === realm.sid && legionIdOf(player) !== legion_id && isOpen(player, FunctionUnLockType.XIELONG)
  realm.world.tell(isOther, 'RespLegionBossTrendNew', { trend })
}

const nameOf = ({ world }: Realm, uid: number) => world.roleOf(uid)?.name ?? ''

/** Adds the points for a fight with the dragon. */
export function addPoints(realm: Realm, uid: number, score: number, isNews = true) {
  change(huntOf(realm).rows, uid, score)
  tell(realm, uid, '', score, isNews)
}

// --- snipes

/**
 * Everybody whom a player can snipe, the nearest in the ranking first. Without points, the player counts as last.
 * Members of his own legion are left out.
 */
export function preyOf(realm: Realm, uid: number): Row[] {
  const rows = ranking(realm)
  const { losses } = huntOf.read(realm)
  const place = rankOf(rows, uid) || rows.length + 1
  const friends = new Set([uid, ...(legionOf(realm, uid)?.members ?? []).map(member => member.uid)])
  return rows
    .map((row, index) => ({ row, distance: Math.abs(index + 1 - place) }))
    .filter(({ row }) => !friends.has(row.uid) && (losses[row.uid] ?? 0) < mostLosses)
    .sort((a, b) => a.distance - b.distance)
    .map(({ row }) => row)
}

/** Whether a player has points and can still lose some today. */
export const canLose = (realm: Realm, uid: number) =>
  scoreOf(realm, uid) > 0 && (huntOf.read(realm).losses[uid] ?? 0) < mostLosses

/** Takes points from the victim after a won snipe, and returns how many. */
export function rob(realm: Realm, uid: number, victim: number, isNews = true) {
  const { rows, losses } = huntOf(realm)
  const taken = Math.max(1, Math.floor(loot * scoreOf(realm, victim)))
  change(rows, victim, -taken)
  change(rows, uid, taken)
  losses[victim] = (losses[victim] ?? 0) + 1
  tell(realm, uid, nameOf(realm, victim), taken, isNews)
  return taken
}
