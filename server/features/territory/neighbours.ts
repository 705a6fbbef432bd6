import { FunctionUnLockType, notices } from '../../../src/tables'
import { daySeconds } from '../../clock'
import { part } from '../../feature'
import type { Head } from '../../files'
import { isInhabitant } from '../../inhabitants'
import type { Player } from '../../player'
import { pick, random } from '../../random'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { isOpen, needOpen } from '../unlock'
import { cardIn, LandEvent, landOf, placesOf, shown, tellPlace, thievesOn } from './land'

const listed = 8
/** How many candidates are considered for a list. */
const mostLookedAt = 24
const refreshPause = 600
/** Seconds. The steward asks every minute. */
const stewardPause = 50
/**
 * Seconds. A player who was online within this time can be a neighbour, and one who has stolen within it is a rival.
 */
const recently = 3 * daySeconds

const mostThieves = 2
const mostStolen = 3

const lists = part('territoryLists', () => ({
  neighbours: [] as number[],
  refreshAt: 0,
  /** When the steward can get new neighbours. */
  stewardAt: 0,
  /** Owners from today's lists and records. The player may visit their lands. */
  named: [] as number[],
  /** How many inhabitants have been sent to steal today. */
  thieves: 0,
}))

/** At midnight, clears the list of lands that the player may visit, but keeps those that his screens still show. */
export function forgetNames(player: Player) {
  const own = lists(player)
  const rivals = isOpen(player, FunctionUnLockType.LINGDI_LUEDUO) ? rivalsOf(player) : []
  Object.assign(own, { named: [], thieves: 0 })
  const { owner } = shown(player)
  name(player, [...own.neighbours, ...rivals, ...(owner ? [owner] : [])])
}

export function name(player: Player, uids: readonly number[]) {
  const own = lists(player)
  own.named = [...new Set([...own.named, ...uids])]
}

export function needNamed(player: Player, owner: number) {
  if (owner !== player.uid && !lists(player).named.includes(owner))
    refuse(`The land of ${owner} is in none of the player's lists`)
}

// --- conditions for robbing a land

/** Players who can't steal yet can't be robbed either. */
const isFair = ({ uid, role }: Pick<Head, 'uid' | 'role'>) =>
  isInhabitant(uid) || role.level >= tables.sUnlockDataPool.getLine(FunctionUnLockType.LINGDI_LUEDUO)!.level

/** The notice that says why the player can't send farmers to this land now. Undefined if he can. */
function barrier(player: Player, owner: number) {
  const land = landOf(player.realm, owner)
  const thieves = thievesOn(land, owner)
  if (land.places.some(({ work }) => work?.worker === player.uid)) return notices.oneResourceEach
  if (thieves >= mostThieves || land.stolen + thieves >= mostStolen) return notices.landRobbedOften
}

export function checkPlunder(player: Player, owner: number) {
  needOpen(player, FunctionUnLockType.LINGDI_LUEDUO)
  const rival = player.world.find(owner) ?? refuse(`Player ${owner} does not exist`)
  if (!isFair(rival)) refuse(`Player ${owner} can't be robbed yet`)
  const notice = barrier(player, owner)
  if (notice) refuse(notice)
}

// --- lists

/** The places of a land to which the player can send farmers. */
function offerOf(player: Player, owner: number) {
  const free = barrier(player, owner)
    ? []
    : placesOf(player.realm, owner).filter(({ place }) => place.resource && !place.work)
  return {
    player: cardIn(player.realm, owner),
    res: free.map(({ place }) => place.resource),
    land_id: free.map(({ land_id }) => land_id),
  }
}

/** Players and inhabitants who have lately stolen from the player, or tried to. */
function rivalsOf(player: Player): number[] {
  const since = player.realm.now - recently
  const thefts = landOf(player.realm, player.uid).records.filter(
    ({ event, time }) => time >= since && (event === LandEvent.robbed || event === LandEvent.defended),
  )
  const thieves = new Set(thefts.map(({ other }) => other).filter(uid => player.world.has(uid)))
  return [...thieves].slice(0, listed)
}

/**
 * Prefers neighbours with 0.5 to 1.5 times the player's power, in random order but players before inhabitants. The rest
 * follow by their distance from that range.
 */
function chooseNeighbours(player: Player, rivals: readonly number[]): number[] {
  const { power } = player.role
  const since = Date.now() / 1000 - recently
  const people = player.realm.residents.filter(
    head =>
      head.uid !== player.uid &&
      !rivals.includes(head.uid) &&
      isFair(head) &&
      (isInhabitant(head.uid) || head.seen >= since),
  )
  const order = people.map(({ uid, role }) => {
    const distance = Math.max(0.5 * power - role.power, role.power - 1.5 * power, 0)
    return { uid, distance, place: (isInhabitant(uid) ? 1 : 0) + random(player) }
  })
  return order
    .sort((a, b) => a.distance - b.distance || a.place - b.place)
    .slice(0, mostLookedAt)
    .filter(({ uid }) => !barrier(player, uid))
    .slice(0, listed)
    .map(({ uid }) => uid)
}

export const ListKind = { open: 0, button: 1, steward: 2 } as const

export function sendList(player: Player, refresh: number) {
  const own = lists(player)
  const isAllowed = isOpen(player, FunctionUnLockType.LINGDI_LUEDUO)
  if (refresh !== ListKind.steward) needOpen(player, FunctionUnLockType.LINGDI_LUEDUO)
  if (refresh === ListKind.button) {
    if (!player.isDue(own.refreshAt)) refuse('The neighbours were refreshed too recently')
    own.refreshAt = player.now + refreshPause
  }
  const isForSteward = refresh === ListKind.steward && player.isDue(own.stewardAt)
  if (isForSteward) own.stewardAt = player.now + stewardPause
  const rivals = isAllowed ? rivalsOf(player) : []
  // A neighbour who has stolen meanwhile is now a rival.
  own.neighbours = own.neighbours.filter(uid => !rivals.includes(uid))
  const isLost = own.neighbours.some(uid => !player.world.has(uid))
  const isNew = isForSteward || refresh === ListKind.button
  if (isAllowed && (isNew || !own.neighbours.length || isLost))
    own.neighbours = chooseNeighbours(player, rivals)
  name(player, [...own.neighbours, ...rivals])
  player.send('RespLandList', {
    neighbor: own.neighbours.map(uid => offerOf(player, uid)),
    hostile: rivals.map(uid => offerOf(player, uid)),
    refresh_time: Math.max(0, own.refreshAt - player.now),
    refresh,
  })
}

// --- inhabitants as thieves

const away = 2 * 3600
const thievesADay = 3
const theftTime = 1800

/**
 * An owner who returns after some hours may find an inhabitant who has just begun to steal. The thief is weaker, so the
 * owner mostly wins.
 */
export function surprise(player: Player) {
  const own = lists(player)
  const land = landOf(player.realm, player.uid)
  const isBack = player.realm.now >= land.seenAt + away
  if (!isBack || own.thieves >= thievesADay || !isOpen(player, FunctionUnLockType.LINGDI_LUEDUO)) return
  if (sendThief(player)) own.thieves++
}

export function sendThief(player: Player): boolean {
  const { realm, uid, role } = player
  if (thievesOn(landOf(realm, uid), uid) >= mostThieves) return false
  const free = placesOf(realm, uid).filter(({ place }) => place.resource && !place.work)
  const people = realm.residents.filter(
    head =>
      isInhabitant(head.uid) && head.role.power >= 0.6 * role.power && head.role.power <= 0.95 * role.power,
  )
  if (!free.length || !people.length) return false
  const { land_id, place } = pick(player, free)
  place.work = { worker: pick(player, people).uid, farmers: 1, ends: realm.now + theftTime }
  tellPlace(realm, land_id, place)
  return true
}
