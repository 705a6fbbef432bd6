import { MessageType, writeChatMsg } from '../../../src/proto/chatLine'
import { dayEnd } from '../../clock'
import { diceOf, isInhabitant, uidsOf } from '../../inhabitants'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { sayToLegion } from '../chat/lines'
import { lendHand, post } from './help'
import {
  hasOldDay,
  type KnownLegion,
  legionOf,
  legionsOf,
  opened,
  othersIn,
  Position,
  remove,
} from './legions'
import { apply, crown, endRequests, enter, firstLapse, hasRoom, merge, turnAway } from './members'
import { tellJoins, tellMembers, tellMerges } from './messages'

/**
 * An inhabitant's next action for a legion, with its time: deciding on a request, helping, asking for help or applying.
 */
type Plan = [at: number, act: () => void]

const minute = 60
const hour = 3600
/** At most this many inhabitants wait for the decision of a legion's owner. */
const mostApplicants = 5

const between = (seed: [uid: number, purpose: number], least: number, most: number) =>
  least + Math.floor(roll(diceOf(...seed)) * (most - least + 1))

/** Picks an item of a list, depending on the legion and the time. */
const oneOf = <T>(list: readonly T[], { id }: KnownLegion, now: number) =>
  list[between([id, now], 0, list.length - 1)]

/** Seconds from a request until its next helper. The first one comes within a minute, the tenth within an hour. */
const helpAfter = (helpers: number, id: number) =>
  between([id, helpers], 20, 50) + Math.floor(minute * helpers ** 1.8)

function* plansOf(realm: Realm, legion: KnownLegion): Generator<Plan> {
  const { members, joins, merges, helps } = legion
  const owner = members.find(({ position }) => position === Position.owner)!.uid
  const heir = realm.world.has(owner) ? undefined : heirOf(realm, legion)
  if (heir) yield [0, () => inherit(realm, legion, heir)]
  // Applicants may have been waiting since before the legion was open, or had room.
  if (legion.isOpen && hasRoom(legion))
    for (const { uid } of joins)
      if (isWelcome(realm, legion, uid)) yield [0, () => decide(realm, legion, uid)]
  if (isInhabitant(owner)) {
    const thinks = (id: number) => between([owner, id], 3 * minute, 8 * minute)
    for (const { uid, at } of joins) yield [at + thinks(uid), () => decide(realm, legion, uid)]
    for (const { id, at } of merges) yield [at + thinks(id), () => decideMerge(realm, legion, id)]
  } else yield [legion.appliesAt, () => applyTo(realm, legion)]
  if (joins.length || merges.length) yield [firstLapse(legion), () => endRequests(realm)]

  const others = othersIn(legion)
  if (others.length === members.length || !others.length) return
  yield [legion.asksAt, () => askIn(realm, legion, others)]
  for (const help of helps.filter(({ uid }) => realm.world.has(uid))) {
    const helper = others.find(uid => uid !== help.uid && !help.helpers.includes(uid))
    const at = help.at + helpAfter(help.helpers.length, help.id)
    if (helper) yield [at, () => lendHand(realm, legion, help, helper)]
  }
}

const plans = (realm: Realm) => legionsOf(realm).flatMap(legion => [...plansOf(realm, legion)])

export const nextPlan = (realm: Realm) =>
  hasOldDay(realm) ? 0 : Math.min(dayEnd(realm), ...plans(realm).map(([at]) => at))

/** Carries out all due plans one by one, as each can change the others. */
export function followPlans(realm: Realm) {
  const next = () => plans(realm).sort(([a], [b]) => a - b)[0]
  for (let plan = next(); plan && plan[0] <= realm.now; plan = next()) plan[1]()
}

/** The next owner of a legion whose owner's file is lost. Players come before inhabitants. */
const heirOf = ({ world }: Realm, { members }: KnownLegion) =>
  members
    .filter(({ uid }) => world.has(uid))
    .sort((a, b) => Number(isInhabitant(a.uid)) - Number(isInhabitant(b.uid)) || b.position - a.position)[0]
    ?.uid

function inherit(realm: Realm, legion: KnownLegion, heir: number) {
  crown(realm, legion, heir)
  tellMembers(realm, legion)
}

const isWelcome = ({ world }: Realm, { joinLevel }: KnownLegion, uid: number) =>
  (world.roleOf(uid)?.level ?? 0) >= joinLevel

function decide(realm: Realm, legion: KnownLegion, uid: number) {
  if (legionOf(realm, uid)) remove(opened(realm, legion).joins, other => other.uid === uid)
  else if (!hasRoom(legion)) turnAway(realm, legion, uid)
  else {
    enter(realm, legion, uid)
    tellMembers(realm, legion)
  }
  tellJoins(realm, legion)
}

function decideMerge(realm: Realm, legion: KnownLegion, id: number) {
  remove(opened(realm, legion).merges, other => other.id === id)
  const other = legionsOf(realm).find(other => other.id === id)
  if (other && hasRoom(legion, other.members.length)) merge(realm, legion, other)
  tellMerges(realm, legion)
}

/** An inhabitant without a legion applies to a player's legion. */
function applyTo(realm: Realm, legion: KnownLegion) {
  const { now, sid } = realm
  opened(realm, legion).appliesAt = now + between([legion.id, now], hour, 2 * hour)
  if (!hasRoom(legion) || legion.joins.filter(({ uid }) => isInhabitant(uid)).length >= mostApplicants) return
  const free = uidsOf(sid).filter(
    uid =>
      !legionOf(realm, uid) &&
      !legion.joins.some(other => other.uid === uid) &&
      isWelcome(realm, legion, uid),
  )
  const uid = oneOf(free, legion, now)
  if (uid) apply(realm, legion, uid)
}

function askIn(realm: Realm, legion: KnownLegion, others: readonly number[]) {
  const { now } = realm
  opened(realm, legion).asksAt = now + between([legion.id, now], 40 * minute, 80 * minute)
  const uid = oneOf(others, legion, now)!
  const { id } = post(realm, legion, uid, between([legion.id, now + 1], 1, 2))
  // For players, the client posts this line itself.
  const content = writeChatMsg({ typ: MessageType.help, pS: String(id), pN: 0 })
  sayToLegion(realm.world.find(uid)!, legion.id, content)
}
