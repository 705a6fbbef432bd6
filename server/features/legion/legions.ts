import type { Draft, MessageName, Messages } from '../../../src/proto'
import { dayEnd } from '../../clock'
import { part, shared } from '../../feature'
import { diceOf, firstLegions, isInhabitant } from '../../inhabitants'
import type { Player } from '../../player'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

export const Position = { member: 0, elder: 1, owner: 2 } as const

export interface Legion {
  id: number
  name: string
  notice: string
  level: number
  /** Towards the next level. */
  exp: number
  members: { uid: number; position: number }[]
  /** What players have brought, by day, and for days that are over also what all others have. */
  days: Record<number, number>
  /** Who asks is in at once when there is room. */
  isOpen: boolean
  /** Lowest level of those who may ask. */
  joinLevel: number
}

const day = 24 * 3600
/** As long as mails lie in a mailbox. */
const daysKept = 30

/** Of the legions that the server begins with. */
const firstLevels = [4, 6, 5, 8, 7, 5, 6, 4]
const firstJoinLevels = [1, 1, 10, 40, 30, 1, 20, 1]
/** Their owner looks at each request himself. */
const closedLegion = 5

const book = shared('legions', realm => ({
  list: firstLegions(realm.sid).map(
    (legion, index): Legion => ({
      ...legion,
      notice: '',
      level: firstLevels[index]!,
      exp: 0,
      days: {},
      isOpen: index !== closedLegion,
      joinLevel: firstJoinLevels[index]!,
    }),
  ),
  /** The day that is not over yet, as the time at which it ends. */
  day: dayEnd(realm),
}))

/** All legions of a server. */
export function legionsOf(realm: Realm): Legion[] {
  const { list } = upToDate(realm)
  return list
}

/** The legion of anybody who lives on a server. Only the rules of the legion change it. */
export const legionOf = (realm: Realm, uid: number): Legion | undefined =>
  legionsOf(realm).find(({ members }) => members.some(member => member.uid === uid))

/** A player's own part: what runs after every rule reads this, and leaves alone what is shared. */
export const membership = part('legion', () => ({ id: 0 }))

/** The id of a player's legion, or 0. Of those whom the server makes up, `legionOf` knows it. */
export const legionIdOf = (player: Player) => membership(player).id

/** Sends a message to all members who are online, when the running rule has succeeded. */
export function tellLegion<N extends MessageName>(
  realm: Realm,
  id: number,
  name: N,
  message: Draft<Messages[N]>,
) {
  realm.world.tell(player => player.sid === realm.sid && legionIdOf(player) === id, name, message)
}

// --- what made-up members do

/** Parts of a day, in hours, and how likely somebody plays then: two thirds of the pieces are there by eight. */
const sittingHours = [
  [7, 12, 0.8],
  [12, 20, 0.8],
  [20, 23, 0.4],
] as const

/**
 * When somebody whom the server makes up plays on a day, which is named by the time at which it ends: up to three times,
 * on the clock of the server, and how many pieces he summons each time.
 */
export function sittings(uid: number, dayEnd: number): { at: number; pieces: number }[] {
  const dice = diceOf(uid, dayEnd)
  return sittingHours.flatMap(([from, to, chance]) => {
    const [comes, hour, pieces] = [roll(dice) < chance, from + (to - from) * roll(dice), roll(dice)]
    return comes
      ? [{ at: Math.floor(dayEnd - day + hour * 3600), pieces: 50 + Math.floor(pieces * 101) }]
      : []
  })
}

/** What somebody made up has summoned on a day until a time. */
export const summonedBy = (uid: number, dayEnd: number, now: number) =>
  sittings(uid, dayEnd).reduce((sum, { at, pieces }) => sum + (at <= now ? pieces : 0), 0)

const summonedByOthers = ({ members }: Legion, dayEnd: number, now: number) =>
  members.reduce((sum, { uid }) => sum + (isInhabitant(uid) ? summonedBy(uid, dayEnd, now) : 0), 0)

/** What a legion has summoned on a day until a time. */
export function scoreOf(realm: Realm, legion: Legion, dayEnd: number, now: number) {
  const brought = legion.days[dayEnd] ?? 0
  return dayEnd < upToDate(realm).day ? brought : brought + summonedByOthers(legion, dayEnd, now)
}

/** Counts what made-up members have done on the days that are over: nothing runs for it. */
function upToDate(realm: Realm) {
  const state = book(realm)
  for (const today = dayEnd(realm); state.day < today; state.day += day)
    for (const legion of state.list) {
      addScore(legion, state.day, summonedByOthers(legion, state.day, state.day))
      delete legion.days[state.day - daysKept * day]
    }
  return state
}

export const legionRow = (level: number) => tables.sLegionDataPool.getLine(level)!

/** Each piece is a point for the legion's day, and experience. */
export function addScore(legion: Legion, dayEnd: number, pieces: number) {
  legion.days[dayEnd] = (legion.days[dayEnd] ?? 0) + pieces
  legion.exp += pieces
  while (legion.exp >= legionRow(legion.level).exp && legionRow(legion.level + 1))
    legion.exp -= legionRow(legion.level++).exp
}
