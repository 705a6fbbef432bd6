/*
 * Turns legion records into client messages and sends them to one player, to the members or to the
 * leaders. The builders take the legion and mostly a moment, which fixes the day that scores refer
 * to: messages to a single player use his own moment, broadcasts that of the realm. toLegion is
 * the common base, for a player's own legion as well as for offers and merge requests. No function
 * here assigns to a legion, so a caller changes the state first and then calls the sender, as the
 * change wouldn't be in the message otherwise.
 */
import type { LegionAssist, LegionMember, Legion as LegionMessage } from '#gen/proto'
import type { Draft, MessageName, Messages } from '../../../src/proto'
import { weekOf } from '../../clock'
import { isInhabitant } from '../../inhabitants'
import { cardOf } from '../../people'
import type { Player } from '../../player'
import type { Realm } from '../../realm'
import {
  isLeader,
  type KnownLegion,
  legionRow,
  legionsOf,
  type Moment,
  membership,
  momentAt,
  momentOf,
  ownLegion,
  Position,
  positionIn,
  scoreOf,
  summonedBy,
  tallyOf,
} from './legions'

/**
 * The result is the same for every viewer: join_reqing stays 0 here, and offerTo overrides it for
 * a particular player.
 */
export function toLegion(realm: Realm, legion: KnownLegion, moment: Moment): LegionMessage {
  const score = scoreOf(realm, legion, moment)
  const tally = tallyOf(realm, legion)
  // Keys of an object are strings, hence the conversions. Today is left out because its score
  // comes from scoreOf and is the starting value of the weekly sum. With 10 and 20 points on
  // earlier days of the week and 5 today, weekly_score is 5 + 10 + 20 = 35.
  const earlier = Object.entries(tally.days).filter(
    ([day]) => Number(day) < moment.day && weekOf(Number(day)) === weekOf(moment.day),
  )
  return {
    legion_id: legion.id,
    serial_number: 0,
    name: legion.name,
    notice: legion.notice,
    level: legion.level,
    exp: Math.min(tally.exp, legionRow(legion.level).exp),
    member_number: legion.members.length,
    join_reqing: 0,
    daily_score: score,
    required_join_level: legion.joinLevel,
    weekly_score: earlier.reduce((sum, [, points]) => sum + points, score),
  }
}

/** A legion as shown to a player, including whether he has applied to it. */
export const offerTo = (player: Player, legion: KnownLegion): LegionMessage => ({
  ...toLegion(player.realm, legion, momentOf(player)),
  join_reqing: legion.joins.some(({ uid }) => uid === player.uid) ? 1 : 0,
})

/**
 * Without a legion, the message still goes out, with legion_id 0 and the position of a plain
 * member. A rest that is already over is sent as 0, not as a time in the past.
 */
export function sendMine(player: Player) {
  const legion = ownLegion(player)
  const { restsUntil } = membership(player)
  player.send('RespMyLegion', {
    my_legion: legion ? toLegion(player.realm, legion, momentOf(player)) : { legion_id: 0 },
    quit_cooldown_time: restsUntil > player.now ? restsUntil : 0,
    my_position: legion ? positionIn(legion, player.uid) : Position.member,
  })
}

/**
 * The list belongs to the player's membership, not to the legion, so it can be sent even when he
 * has none.
 */
export const sendChests = (player: Player) =>
  player.send('RespLegionReward', { reward_dealed: membership(player).openedChests })

/** Sends a player everything about his legion, or that he has none. */
export function sendAll(player: Player) {
  const legion = ownLegion(player)
  sendMine(player)
  sendChests(player)
  // toHelp needs the person who asked, so requests of people that the world can't find must be
  // dropped before it runs.
  const helps = (legion?.helps ?? []).filter(({ uid }) => player.world.find(uid))
  player.send('RespLegionAssist', { assists: helps.map(help => toHelp(player.realm, help)) })
  // Waiting requests are announced only to a member whose position isn't 0.
  if (!legion || !positionIn(legion, player.uid)) return
  if (legion.joins.length) player.send('RespLegionJoinOrMergeChanged', { is_merge: 0 })
  if (legion.merges.length) player.send('RespLegionJoinOrMergeChanged', { is_merge: 1 })
}

/** Sends the state of a legion to all members, each with his own position. */
export function tellMembers(realm: Realm, legion: KnownLegion) {
  const my_legion = toLegion(realm, legion, momentAt(realm))
  for (const my_position of Object.values(Position)) {
    // Only my_position differs between members, so one message per position is enough and
    // my_legion is built just once.
    const uids = legion.members.filter(({ position }) => position === my_position).map(({ uid }) => uid)
    // This also skips a position that nobody holds, as `every` is true for an empty list.
    if (uids.every(isInhabitant)) continue
    realm.world.tell(({ uid }) => uids.includes(uid), 'RespMyLegion', { my_legion, my_position })
  }
}

/** Sends a message to the leaders who are online. If there are none, it isn't even created. */
function tellLeading<N extends MessageName>(
  { world }: Realm,
  { members }: KnownLegion,
  name: N,
  make: () => Draft<Messages[N]>,
) {
  const uids = members.filter(isLeader).map(({ uid }) => uid)
  if (uids.some(uid => world.findPresent(uid))) world.tell(({ uid }) => uids.includes(uid), name, make())
}

/** Tells the leaders that a player wants to join, or a legion to merge. */
export const tellLeaders = (realm: Realm, legion: KnownLegion, is_merge: 0 | 1) =>
  tellLeading(realm, legion, 'RespLegionJoinOrMergeChanged', () => ({ is_merge }))

/** Tells a new leader about requests that are already waiting. */
export function tellNewLeader({ world }: Realm, { joins, merges }: KnownLegion, leader: number) {
  // The index serves as the flag: joins come first and give 0, merges give 1. Swapping the two
  // lists would swap the announcements.
  for (const [is_merge, requests] of [joins, merges].entries())
    if (requests.length) world.tell(({ uid }) => uid === leader, 'RespLegionJoinOrMergeChanged', { is_merge })
}

/** The members of a legion: leaders first, then by today's pieces. */
export function toMembers(realm: Realm, { members }: KnownLegion, moment: Moment): LegionMember[] {
  return members
    .flatMap(({ uid, position }) => {
      const person = realm.world.find(uid)
      // A member whose person can't be found is missing from the list, though member_number in
      // toLegion still counts him.
      if (!person) return []
      const own = isInhabitant(uid) ? undefined : membership(person)
      // Points from an earlier day count as 0 until the membership is reset. That 0 survives the
      // `??` below, so only inhabitants, for whom `points` is undefined, get their number from
      // summonedBy.
      const points = own && (own.day === moment.day ? own.points : 0)
      return { member: cardOf(person), position, daily_score: points ?? summonedBy(uid, moment) }
    })
    .sort((a, b) => b.position - a.position || b.daily_score - a.daily_score)
}

export const sendMembers = (player: Player, legion: KnownLegion) =>
  player.send('RespLegionMembers', { members: toMembers(player.realm, legion, momentOf(player)) })

/**
 * Applicants who can't be found are left out of the message but stay in `joins`.
 */
export const toJoins = ({ world }: Realm, { joins, isOpen, joinLevel }: KnownLegion) => ({
  reqs: joins.flatMap(({ uid, at }) => {
    const person = world.find(uid)
    return person ? [{ member: cardOf(person), req_time: at }] : []
  }),
  auto_join: isOpen ? 1 : 0,
  join_level_limit: joinLevel,
})

export const toMerges = (realm: Realm, { merges }: KnownLegion, moment: Moment) => ({
  reqs: merges.flatMap(({ id, at }) => {
    // A request holds only the id of the other legion, so its current state is looked up each
    // time. If that legion no longer exists, the request is skipped.
    const legion = legionsOf(realm).find(legion => legion.id === id)
    return legion ? [{ legion: toLegion(realm, legion, moment), req_time: at }] : []
  }),
})

/** Sends the list of applicants after any change of it or of the conditions, as every leader may have it open. */
export const tellJoins = (realm: Realm, legion: KnownLegion) =>
  tellLeading(realm, legion, 'RespLegionJoinList', () => toJoins(realm, legion))

export const tellMerges = (realm: Realm, legion: KnownLegion) =>
  tellLeading(realm, legion, 'RespLegionMergeList', () => toMerges(realm, legion, momentAt(realm)))

/**
 * The person who asked must exist in the world, or cardOf gets undefined; sendAll filters for
 * this. The helpers are copied into a new array, so the message doesn't change when another one
 * helps.
 */
export const toHelp = (
  { world }: Realm,
  { id, uid, kind, helpers, at }: KnownLegion['helps'][number],
): LegionAssist => ({
  assist_id: id,
  assist_role: cardOf(world.find(uid)!),
  assist_type: kind,
  assister: [...helpers],
  time: at,
})
