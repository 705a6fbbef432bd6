import { configGroups, configItem, configNumber, notices } from '../../../src/tables'
import { daySeconds } from '../../clock'
import { isInhabitant } from '../../inhabitants'
import { countOf, take } from '../../items'
import type { Player } from '../../player'
import { between } from '../../random'
import type { Realm } from '../../realm'
import { refuse } from '../../refusal'
import { writtenName, writtenText } from '../../writing'
import { sendMail } from '../mail'
import { isMasked, longestName } from '../rename'
import { postAgain } from './help'
import {
  addLegion,
  addPieces,
  addScore,
  endHelps,
  isLeader,
  type KnownLegion,
  legionOf,
  legionRow,
  legionsOf,
  membership,
  momentAt,
  newLegion,
  newLegionId,
  opened,
  ownLegion,
  Position,
  positionIn,
  remove,
  removeLegion,
  summonedBy,
} from './legions'
import {
  sendAll,
  sendMembers,
  tellJoins,
  tellLeaders,
  tellMembers,
  tellMerges,
  tellNewLeader,
} from './messages'
import { mailChests } from './score'

/** Rows of Mail. */
const [welcome, farewell, refusal] = [10, 11, 3402]
const longestNotice = 60
/** Seconds before a player can join another legion after leaving one. */
const rest = daySeconds
/** How many legions a player can ask to join at a time. The same limit holds for a legion that asks others to merge. */
const mostAsked = 10
/** Seconds after which an unanswered request expires. */
const requestLife = 3 * daySeconds

export const hasRoom = ({ members, level }: KnownLegion, count = 1) =>
  members.length + count <= legionRow(level).member

const uidsIn = ({ members }: KnownLegion) => members.map(({ uid }) => uid)

export const legionBy = (realm: Realm, id: number) =>
  legionsOf(realm).find(legion => legion.id === id) ?? refuse(notices.legionGone)

/** Returns the player's legion, if he has at least this position. He may have lost it since his screen was updated. */
export function legionLedBy(player: Player, least: number): KnownLegion {
  const legion = ownLegion(player) ?? refuse(notices.joinLegionFirst)
  if (positionIn(legion, player.uid)! < least) refuse(notices.officeLost)
  return legion
}

// --- coming and going

/** Changes a player's state: at once if he is the one who sent the request, otherwise afterwards. */
function change(realm: Realm, uid: number, acting: Player | undefined, rule: (player: Player) => void) {
  if (acting?.uid === uid) rule(acting)
  else realm.world.afterwards(uid, rule)
}

/**
 * Pieces that an inhabitant summons count only while he is a member. This subtracts today's earlier pieces when he
 * joins (-1), and adds them when he leaves (1).
 */
function countOthers(realm: Realm, legion: KnownLegion, uid: number, sign: 1 | -1) {
  if (!isInhabitant(uid)) return
  const moment = momentAt(realm)
  addPieces(realm, legion, moment.day, sign * summonedBy(uid, moment))
}

/** Adds a player's last pieces, which are not in the legion's score yet. */
function countLast(realm: Realm, legion: KnownLegion, uid: number) {
  const player = isInhabitant(uid) ? undefined : realm.world.find(uid)
  if (!player) return
  const { day, points, brought } = membership(player)
  addScore(realm, legion, day, points - brought)
}

interface Move {
  from?: KnownLegion
  to?: KnownLegion
  position?: number
  /** The player who moves himself. He is informed by the caller. */
  acting?: Player
}

/**
 * Players leave a legion, join one, or both. All changes of membership happen here: everybody gets the chests that are
 * open in the old legion, and brings his requests for help to the next one.
 */
function move(realm: Realm, uids: readonly number[], { from, to, position = Position.member, acting }: Move) {
  const isMoving = ({ uid }: { uid: number }) => uids.includes(uid)
  const helps = from?.helps.filter(isMoving) ?? []
  if (from) {
    for (const uid of uids) {
      countOthers(realm, from, uid, 1)
      countLast(realm, from, uid)
    }
    endHelps(realm, from, isMoving)
    remove(opened(realm, from).members, isMoving)
  }
  if (to) {
    endJoins(realm, isMoving)
    opened(realm, to).members.push(...uids.map(uid => ({ uid, position })))
    for (const uid of uids) countOthers(realm, to, uid, -1)
  }
  for (const uid of uids)
    change(realm, uid, acting, player => {
      const own = membership(player)
      if (from) {
        mailChests(player, from)
        own.helps = helps
          .filter(help => help.uid === uid)
          .map(({ kind, helpers }) => ({ kind, helpers: [...helpers] }))
      }
      // A day that was over before he joined brings him no chests of the new legion.
      if (own.day <= player.now) own.points = 0
      Object.assign(own, { id: to?.id ?? 0, brought: own.points, bringsAt: 0 })
      if (to) postAgain(player)
      if (player === acting) return
      sendMail(player, { template: to ? welcome : farewell, params: { name: (to ?? from)!.name } })
      sendAll(player)
    })
}

export const enter = (realm: Realm, legion: KnownLegion, uid: number, acting?: Player) =>
  move(realm, [uid], { to: legion, acting })

/** A player ends his own membership, or that of everybody. He has to wait before he can join another legion. */
function leave(player: Player, legion: KnownLegion, uids = [player.uid]) {
  move(player.realm, uids, { from: legion, acting: player })
  membership(player).restsUntil = player.now + rest
  sendAll(player)
}

// --- founding, name and notice

const NameResult = { fine: 0, taken: 1, improper: 2, hasLegion: 3, resting: 4, price: 5 } as const

/** Why the player can't have a name for this price; `NameResult.fine` if he can. */
function faultOf(player: Player, name: string, price: 'legionFounding' | 'legionRenaming') {
  if (!name || name.length > longestName || isMasked(name)) return NameResult.improper
  if (legionsOf(player.realm).some(legion => legion.name === name)) return NameResult.taken
  const { itemid, count } = configItem(price)
  return countOf(player, itemid) < count ? NameResult.price : NameResult.fine
}

export function found(player: Player, text: string): number {
  const { realm } = player
  if (ownLegion(player)) return NameResult.hasLegion
  if (membership(player).restsUntil > player.now) return NameResult.resting
  const name = writtenName(text)
  const fault = faultOf(player, name, 'legionFounding')
  if (fault) return fault
  take(player, configItem('legionFounding'))
  const id = newLegionId(realm)
  const legion = newLegion({ id, name, members: [], appliesAt: realm.now + between(player, 50, 110) })
  addLegion(realm, legion)
  move(realm, [player.uid], { to: legion, position: Position.owner, acting: player })
  sendAll(player)
  return NameResult.fine
}

export function rename(player: Player, text: string): number {
  const legion = legionLedBy(player, Position.owner)
  const name = writtenName(text)
  const fault = faultOf(player, name, 'legionRenaming')
  if (fault) return fault
  take(player, configItem('legionRenaming'))
  opened(player.realm, legion).name = name
  tellMembers(player.realm, legion)
  return NameResult.fine
}

export function changeNotice(player: Player, text: string) {
  const legion = legionLedBy(player, Position.owner)
  if (player.role.level < configNumber('legionNoticeLevel'))
    refuse("The player's level is too low to change the notice")
  const notice = writtenText(text)
  if (notice.length > longestNotice) refuse('The notice is too long')
  opened(player.realm, legion).notice = notice
  tellMembers(player.realm, legion)
}

// --- joining

export const JoinResult = { joined: 0, waits: 1, full: 2, level: 3 } as const

export function join(player: Player, id: number): number {
  const { realm, uid } = player
  if (ownLegion(player)) refuse(notices.hasLegion)
  if (membership(player).restsUntil > player.now) refuse(notices.legionRest)
  const legion = legionBy(realm, id)
  if (!hasRoom(legion)) return JoinResult.full
  if (player.role.level < legion.joinLevel) return JoinResult.level
  const isWaiting = ({ joins }: KnownLegion) => joins.some(other => other.uid === uid)
  if (!legion.isOpen && !isWaiting(legion) && legionsOf(realm).filter(isWaiting).length >= mostAsked)
    refuse(notices.joinsAsked)
  return apply(realm, legion, uid, player) ? JoinResult.joined : JoinResult.waits
}

/** Applies to a legion. An open one accepts at once, otherwise its leaders are told. Returns true if accepted. */
export function apply(realm: Realm, legion: KnownLegion, uid: number, acting?: Player): boolean {
  if (legion.isOpen) {
    enter(realm, legion, uid, acting)
    tellMembers(realm, legion)
    return true
  }
  if (legion.joins.some(other => other.uid === uid)) return false
  opened(realm, legion).joins.push({ uid, at: realm.now })
  tellLeaders(realm, legion, 0)
  return false
}

/** When the oldest request to a legion expires; infinity if there is none. */
export const firstLapse = ({ joins, merges }: KnownLegion) =>
  Math.min(...[...joins, ...merges].map(({ at }) => at + requestLife))

/** Removes all expired requests from the legions of a server. */
export function endRequests(realm: Realm) {
  const isOver = ({ at }: { at: number }) => at + requestLife <= realm.now
  endJoins(realm, isOver)
  endMerges(realm, isOver)
}

/** Removes applications from all legions of a server, and tells the leaders whose lists have changed. */
function endJoins(realm: Realm, isOver: (join: KnownLegion['joins'][number]) => boolean) {
  for (const legion of legionsOf(realm))
    if (legion.joins.some(isOver)) {
      remove(opened(realm, legion).joins, isOver)
      tellJoins(realm, legion)
    }
}

/** The same for requests to merge. */
function endMerges(realm: Realm, isOver: (merge: KnownLegion['merges'][number]) => boolean) {
  for (const legion of legionsOf(realm))
    if (legion.merges.some(isOver)) {
      remove(opened(realm, legion).merges, isOver)
      tellMerges(realm, legion)
    }
}

/** Rejects an application, and tells the applicant by mail. */
export function turnAway(realm: Realm, legion: KnownLegion, uid: number) {
  remove(opened(realm, legion).joins, other => other.uid === uid)
  realm.world.afterwards(uid, player =>
    sendMail(player, { template: refusal, params: { name: legion.name } }),
  )
}

export function answerJoins(player: Player, uids: readonly number[], isAllowed: boolean) {
  const { realm } = player
  const legion = legionLedBy(player, Position.elder)
  const asked = new Set(uids)
  const waiting = legion.joins.map(({ uid }) => uid).filter(uid => asked.has(uid))
  const isMember = (uid: number) => positionIn(legion, uid) !== undefined
  if (isAllowed && !waiting.length && !uids.some(isMember)) refuse(notices.requestWithdrawn)
  if (isAllowed && !hasRoom(legion, waiting.length)) refuse(notices.legionFull)
  remove(opened(realm, legion).joins, ({ uid }) => asked.has(uid))
  for (const uid of waiting) {
    if (!isAllowed) turnAway(realm, legion, uid)
    else if (!legionOf(realm, uid)) enter(realm, legion, uid)
  }
  tellJoins(realm, legion)
  if (isAllowed && waiting.length) tellMembers(realm, legion)
}

export function setCondition(player: Player, isOpen: boolean, level: number) {
  const legion = legionLedBy(player, Position.elder)
  const choices = configGroups('legionJoinLevels').map(([choice]) => choice)
  if (level !== legion.joinLevel && !choices.includes(level))
    refuse(`Level ${level} is not a valid condition`)
  Object.assign(opened(player.realm, legion), { isOpen, joinLevel: level })
  tellJoins(player.realm, legion)
}

// --- offices

/** Refuses the request if the member has left the legion. */
const memberOf = ({ members }: KnownLegion, uid: number) =>
  members.find(member => member.uid === uid) ?? refuse(notices.memberHasLeft)

/** The owner can appoint elders and dismiss them. An elder can also resign. */
export function promote(player: Player, uid: number, position: number) {
  const isOwn = uid === player.uid
  const legion = legionLedBy(player, isOwn ? Position.elder : Position.owner)
  const member = memberOf(legion, uid)
  const isOffice = position === Position.elder || position === Position.member
  if (!isOffice || member.position === Position.owner || (isOwn && position))
    refuse("The member can't get this position")
  appoint(player.realm, legion, uid, position)
  tellOffices(player, legion)
}

export function handOver(player: Player, uid: number) {
  const legion = legionLedBy(player, Position.owner)
  memberOf(legion, uid)
  if (uid === player.uid) refuse('The player already owns the legion')
  crown(player.realm, legion, uid)
  tellOffices(player, legion)
}

function appoint(realm: Realm, legion: KnownLegion, uid: number, position: number) {
  const member = opened(realm, legion).members.find(member => member.uid === uid)
  if (!member) return
  if (!isLeader(member) && position) tellNewLeader(realm, legion, uid)
  member.position = position
}

export function crown(realm: Realm, legion: KnownLegion, heir: number) {
  for (const { uid, position } of legion.members)
    if (position === Position.owner) appoint(realm, legion, uid, Position.elder)
  appoint(realm, legion, heir, Position.owner)
}

export function kick(player: Player, uid: number) {
  const legion = legionLedBy(player, Position.elder)
  if (memberOf(legion, uid).position >= positionIn(legion, player.uid)!) refuse(notices.officeChanged)
  move(player.realm, [uid], { from: legion })
  tellOffices(player, legion)
}

function tellOffices(player: Player, legion: KnownLegion) {
  sendMembers(player, legion)
  tellMembers(player.realm, legion)
}

export function quit(player: Player) {
  const legion = legionLedBy(player, Position.member)
  if (positionIn(legion, player.uid) === Position.owner) refuse(notices.ownerStays)
  leave(player, legion)
  tellMembers(player.realm, legion)
}

export function dismiss(player: Player) {
  const legion = legionLedBy(player, Position.owner)
  close(player.realm, legion)
  leave(player, legion, uidsIn(legion))
}

/** Removes a legion, together with its requests to merge into others. */
function close(realm: Realm, legion: KnownLegion) {
  removeLegion(realm, legion)
  endMerges(realm, ({ id }) => id === legion.id)
}

// --- merging

export function askToMerge(player: Player, id: number) {
  const { realm } = player
  const legion = legionLedBy(player, Position.owner)
  const other = legionBy(realm, id)
  if (other === legion) refuse("A legion can't merge with itself")
  if (!hasRoom(other, legion.members.length)) refuse(notices.legionFull)
  const isWaiting = ({ merges }: KnownLegion) => merges.some(({ id }) => id === legion.id)
  if (!isWaiting(other)) {
    if (legionsOf(realm).filter(isWaiting).length >= mostAsked) refuse(notices.mergesAsked)
    opened(realm, other).merges.push({ id: legion.id, at: realm.now })
    tellLeaders(realm, other, 1)
  }
  player.send('RespLegionMerge', { target_legion_id: id })
}

/** All members of the other legion become plain members of this one. */
export function merge(realm: Realm, legion: KnownLegion, other: KnownLegion) {
  close(realm, other)
  move(realm, uidsIn(other), { from: other, to: legion })
  tellMembers(realm, legion)
}

export function answerMerge(player: Player, id: number, isAllowed: boolean) {
  const legion = legionLedBy(player, Position.owner)
  const isWaiting = legion.merges.some(other => other.id === id)
  if (isAllowed && !isWaiting) refuse(notices.requestWithdrawn)
  const other = isAllowed ? legionBy(player.realm, id) : undefined
  if (other && !hasRoom(legion, other.members.length)) refuse(notices.legionFull)
  if (isWaiting) remove(opened(player.realm, legion).merges, other => other.id === id)
  if (other) merge(player.realm, legion, other)
  tellMerges(player.realm, legion)
}
