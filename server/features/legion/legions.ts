import type { Draft, MessageName, Messages } from '../../../src/proto'
import { idOn } from '../../../src/tables'
import { dayEnd, daySeconds, today } from '../../clock'
import { type Known, part, shared, sharedEach } from '../../feature'
import { diceOf, firstLegions, isInhabitant } from '../../inhabitants'
import { legionNotices } from '../../names'
import type { Player } from '../../player'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

export const Position = { member: 0, elder: 1, owner: 2 } as const

export interface Member {
  uid: number
  position: number
}

export interface Legion {
  id: number
  name: string
  notice: string
  level: number
  members: Member[]
  /** Chests of the day that members know to be open. */
  chests: number
  /** Who asks is in at once when there is room. */
  isOpen: boolean
  /** Lowest level of those who may ask. */
  joinLevel: number
  /** Who wants to join, and which legions want to merge into this one. */
  joins: { uid: number; at: number }[]
  merges: { id: number; at: number }[]
  /** Requests for help. */
  helps: Help[]
  /** When somebody whom the server makes up applies, or asks for help. */
  appliesAt: number
  asksAt: number
}

export interface Help {
  id: number
  /** Who asks. */
  uid: number
  /** Row of LegionAid. */
  kind: number
  helpers: number[]
  at: number
}

/** A legion to be looked at: see `opened`. */
export type KnownLegion = Known<Legion>

export const newLegion = (given: Pick<Legion, 'id' | 'name' | 'members'> & Partial<Legion>): Legion => ({
  notice: '',
  level: 1,
  chests: 0,
  isOpen: false,
  joinLevel: 1,
  joins: [],
  merges: [],
  helps: [],
  appliesAt: 0,
  asksAt: 0,
  ...given,
})

/** As long as mails lie in a mailbox. */
const daysKept = 30

/** Of the legions that the server begins with. */
const firstLevels = [4, 6, 5, 8, 7, 5, 6, 4]
const firstJoinLevels = [1, 1, 10, 40, 30, 1, 20, 1]
/** Their owner looks at each request himself. */
const closedLegion = 5

const book = shared('legions', realm => ({
  list: firstLegions(realm.sid).map((legion, index) =>
    newLegion({
      ...legion,
      notice: legionNotices[index]!,
      level: firstLevels[index]!,
      isOpen: index !== closedLegion,
      joinLevel: firstJoinLevels[index]!,
    }),
  ),
  /** The day that is not over yet, as the time at which it ends. */
  day: dayEnd(realm),
  /** Of legions that players have founded, and of requests for help: neither is given twice. */
  lastNumber: 0,
}))

/** What each legion does all the time: the list of all would be written with every piece. */
const talliesOf = sharedEach('legion', () => ({
  /** Towards the next level. */
  exp: 0,
  /** What players have brought, by day, and for days that are over also what all others have. */
  days: {} as Record<number, number>,
}))
export const tallyOf = (realm: Realm, { id }: Pick<Legion, 'id'>) => talliesOf.read(realm, id)

/** All legions of a server. Only the rules of the legion change them: see `opened`. */
export const legionsOf = (realm: Realm) => upToDate(realm).list

/** The legion of anybody who lives on a server; `ownLegion` finds that of a player faster. */
export const legionOf = (realm: Realm, uid: number) =>
  legionsOf(realm).find(({ members }) => members.some(member => member.uid === uid))

const madeUp = new WeakMap<KnownLegion, readonly number[]>()

/** Members whom the server makes up. They are looked for among all players of a server, again and again. */
export function othersIn(legion: KnownLegion) {
  const others = madeUp.get(legion) ?? legion.members.map(({ uid }) => uid).filter(isInhabitant)
  madeUp.set(legion, others)
  return others
}

/** A legion to be changed: the list of all is saved with the rule. */
export function opened(realm: Realm, legion: KnownLegion) {
  book(realm)
  madeUp.delete(legion)
  return legion as Legion
}

export const positionIn = ({ members }: KnownLegion, uid: number) =>
  members.find(member => member.uid === uid)?.position

export const isLeader = ({ position }: { position: number }) => position > Position.member

/** A number for something new on a server. */
export const newNumber = (realm: Realm) => ++book(realm).lastNumber

/** For a legion: one that none has had, also when the list of all was lost. */
export function newLegionId(realm: Realm): number {
  const id = idOn(realm.sid, newNumber(realm))
  return tallyOf(realm, { id }).exp ? newLegionId(realm) : id
}

export const addLegion = (realm: Realm, legion: Legion) => void book(realm).list.push(legion)

export function removeLegion(realm: Realm, legion: KnownLegion) {
  const state = book(realm)
  state.list = state.list.filter(other => other !== legion)
  for (const { merges } of state.list) remove(merges, ({ id }) => id === legion.id)
}

/** Takes out of a list what a test finds, and says whether there was any. */
export function remove<T>(list: T[], isGone: (item: T) => boolean) {
  const left = list.filter(item => !isGone(item))
  return list.splice(0, list.length, ...left).length > left.length
}

/** A player's own part: what runs after every rule reads this, and leaves alone what is shared. */
export const membership = part('legion', player => ({
  id: 0,
  /** Who has left may not join another one before. */
  restsUntil: 0,
  /** What follows counts for this day, named as `today` does. */
  day: today(player),
  /** Pieces summoned, and how many of them the legion has heard of. */
  points: 0,
  brought: 0,
  /** When it hears of the others. */
  bringsAt: 0,
  openedChests: [] as number[],
  /** Rows of LegionAid that he has asked for. */
  asked: [] as number[],
  /** Those of them whose level-up is still on its way. */
  awaited: [] as number[],
  helped: 0,
}))

/** The id of a player's legion, or 0. Of those whom the server makes up, `legionOf` knows it. */
export const legionIdOf = (player: Player) => membership(player).id

/** None, too, when the list that he stood on was lost. */
export function ownLegion(player: Player) {
  const id = legionIdOf(player)
  const legion = id ? legionsOf(player.realm).find(legion => legion.id === id) : undefined
  return legion && positionIn(legion, player.uid) !== undefined ? legion : undefined
}

/** Sends a message to all members who are online, when the running rule has succeeded. */
export function tellLegion<N extends MessageName>(
  realm: Realm,
  id: number,
  name: N,
  message: Draft<Messages[N]>,
) {
  realm.world.tell(player => player.sid === realm.sid && legionIdOf(player) === id, name, message)
}

/** Takes requests for help away that are over. */
export function endHelps(realm: Realm, legion: KnownLegion, isOver: (help: Known<Help>) => boolean) {
  const assist_id = legion.helps.filter(isOver).map(({ id }) => id)
  if (!assist_id.length) return
  remove(opened(realm, legion).helps, isOver)
  tellLegion(realm, legion.id, 'RespLegionAssistRemoved', { assist_id })
}

// --- what made-up members do

/** Parts of a day, in hours, and how likely somebody plays then: most pieces are there by eight. */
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
      ? [{ at: Math.floor(dayEnd - daySeconds + hour * 3600), pieces: 50 + Math.floor(pieces * 101) }]
      : []
  })
}

/** What somebody made up has summoned on a day until a time. */
export const summonedBy = (uid: number, { day, now }: Moment) =>
  sittings(uid, day).reduce((sum, { at, pieces }) => sum + (at <= now ? pieces : 0), 0)

const summonedByOthers = (legion: KnownLegion, moment: Moment) =>
  othersIn(legion).reduce((sum, uid) => sum + summonedBy(uid, moment), 0)

// --- points

/** A time, and the day that it counts for: midnight comes to players and to their server one after the other. */
export interface Moment {
  day: number
  now: number
}

export const momentOf = (player: Player): Moment => ({ day: today(player), now: player.now })
export const momentAt = (realm: Realm): Moment => ({ day: dayEnd(realm), now: realm.now })

/** What a legion has summoned on a day until a time. */
export function scoreOf(realm: Realm, legion: KnownLegion, moment: Moment) {
  const brought = tallyOf(realm, legion).days[moment.day] ?? 0
  return moment.day < upToDate(realm).day ? brought : brought + summonedByOthers(legion, moment)
}

/** Whether a day is over that nobody has closed yet, or a clock that was set back has another one. */
export const hasOldDay = (realm: Realm) => book.read(realm).day !== dayEnd(realm)

/** Whoever comes first after midnight closes the day: the server itself, or a player who asks. */
function upToDate(realm: Realm) {
  if (hasOldDay(realm)) closeDays(realm)
  return book.read(realm)
}

/** Counts what made-up members have done on the days that are over. */
function closeDays(realm: Realm) {
  const state = book(realm)
  state.day = Math.min(state.day, dayEnd(realm))
  for (const today = dayEnd(realm); state.day < today; state.day += daySeconds)
    for (const legion of state.list) {
      addScore(realm, legion, state.day, summonedByOthers(legion, { day: state.day, now: state.day }))
      Object.assign(legion, { chests: 0, helps: [] })
    }
}

export const legionRow = (level: number) => tables.sLegionDataPool.getLine(level)!

/** Counts pieces for a day; below zero they are taken back. */
export function addPieces(realm: Realm, { id }: KnownLegion, dayEnd: number, pieces: number) {
  const { days } = talliesOf(realm, id)
  days[dayEnd] = (days[dayEnd] ?? 0) + pieces
  for (const day of Object.keys(days).map(Number)) if (day < dayEnd - daysKept * daySeconds) delete days[day]
}

/** Each piece is a point for the legion's day, and experience. */
export function addScore(realm: Realm, legion: KnownLegion, dayEnd: number, pieces: number) {
  if (!pieces) return
  addPieces(realm, legion, dayEnd, pieces)
  const tally = talliesOf(realm, legion.id)
  tally.exp += pieces
  while (tally.exp >= legionRow(legion.level).exp && legionRow(legion.level + 1))
    tally.exp -= legionRow(opened(realm, legion).level++).exp
}
