import type { LandRes, PlayerAvatar } from '#gen/proto'
import { wildBerries } from '../../../src/tables'
import { part, sharedEach } from '../../feature'
import { diceOf, isInhabitant } from '../../inhabitants'
import { cardOf } from '../../people'
import { type Dice, dice, drawBy } from '../../random'
import type { Realm } from '../../realm'
import { refuse } from '../../refusal'
import { tables } from '../../tables'

/** Farmers who work on a place. All times in this file use the server's clock. */
export interface Work {
  worker: number
  farmers: number
  ends: number
  /** The theft will fail, as the owner is back in time and is stronger. */
  fails?: boolean
  /** The owner has already fought these farmers, and lost. */
  fought?: boolean
}

interface Place {
  /** Key of a `Territory` row; 0 while nothing grows. */
  resource: number
  growsAt: number
  work?: Work
  /** Fights for this place, latest first. */
  fights: { winner: number; loser: number; time: number }[]
}

/** Values of `land_event`, which are also keys of `Notice` rows. */
export const LandEvent = { gathered: 101, robbed: 102, stole: 103, defended: 104, beaten: 105 } as const

export interface LandRecord {
  event: number
  resource: number
  other: number
  time: number
}

interface Land extends Dice {
  places: Place[]
  /** Harvests stolen since the owner's last visit. */
  stolen: number
  seenAt: number
  /** The owner's log of his land and his farmers, latest first. */
  records: LandRecord[]
}

const placeCount = 5
const growingTime = 600
const recordsKept = 30
const fightsKept = 10
/** Seconds between an inhabitant's visits to his own land. */
const absence = 8 * 3600
/** Weight of mysterious resources. All others have 1. */
const mysteriousShare = 0.25

const lands = sharedEach(
  'land',
  (realm, uid): Land => ({
    seed: diceOf(uid, 4).seed,
    places: Array.from({ length: placeCount }, (_, index) => ({
      resource: index || isInhabitant(uid) ? 0 : wildBerries,
      growsAt: 0,
      fights: [],
    })),
    stolen: 0,
    seenAt: realm.now,
    records: [],
  }),
)

/** A `land_id` contains both the owner of the land and the place on it. */
const idAt = (owner: number, index: number) => owner * 8 + index
export const ownerOf = (land_id: number) => Math.floor(land_id / 8)

/** True one second early, as the clocks of clients may be a second ahead, and they ask at once. */
export const isOver = (realm: Realm, time: number) => time <= realm.now + 1

/** A land with everything that has happened by now: finished work and new resources. */
export function landOf(realm: Realm, owner: number): Land {
  const land = lands(realm, owner)
  if (isInhabitant(owner) && realm.now >= land.seenAt + absence)
    Object.assign(land, { stolen: 0, seenAt: realm.now })
  for (const [index, place] of land.places.entries()) {
    const { work } = place
    const isDone = !!work && isOver(realm, work.ends)
    if (isDone) finish(land, place, work, owner)
    const hasGrown = !place.resource && isOver(realm, place.growsAt)
    if (hasGrown) place.resource = choose(realm, land, owner)
    if (isDone || hasGrown) tellPlace(realm, idAt(owner, index), place, work?.worker)
  }
  return land
}

/** After a theft, something new grows at once, so that the owner never returns to an empty land. */
function finish(land: Land, place: Place, { worker, ends, fails }: Work, owner: number) {
  delete place.work
  if (fails) return
  if (worker !== owner) {
    land.stolen++
    remember(land, { event: LandEvent.robbed, resource: place.resource, other: worker, time: ends })
  }
  place.resource = 0
  place.growsAt = worker === owner ? ends + growingTime : ends
}

/** Draws a resource for a place: of any kind, but only of the two highest levels that the owner's level allows. */
function choose(realm: Realm, land: Land, owner: number): number {
  const person = realm.world.find(owner)
  const level = person?.role.level ?? 1
  // If the owner draws from a fixed seed, as inhabitants do, his land does so, too.
  const luck = person && dice(person).seed !== undefined ? land : {}
  const kinds = tables.sTerritoryAutoDataPool
    .getLines()
    .map(({ param1 }) => param1.filter(([, , from]) => from! <= level).slice(-2))
  const kind = drawBy(luck, kinds, ([first]) => (resourceRow(first![0]!).mysterious ? mysteriousShare : 1))
  return drawBy(luck, kind, () => 1)[0]!
}

export const resourceRow = (id: number) =>
  tables.sTerritoryDataPool.getLine(id) ?? refuse(`No resource ${id}`)

/** Replaces the resources of all places where nobody works. Returns false if there are none. */
export function growAnew(realm: Realm, owner: number): boolean {
  const land = landOf(realm, owner)
  const free = placesOf(realm, owner).filter(({ place }) => !place.work)
  for (const { land_id, place } of free) {
    place.resource = choose(realm, land, owner)
    tellPlace(realm, land_id, place)
  }
  return free.length > 0
}

export function placeAt(realm: Realm, land_id: number): Place {
  const place = landOf(realm, ownerOf(land_id)).places[land_id % 8]
  return place ?? refuse(`No place ${land_id}`)
}

export const placesOf = (realm: Realm, owner: number) =>
  landOf(realm, owner).places.map((place, index) => ({ land_id: idAt(owner, index), place }))

export const thievesOn = (land: Land, owner: number) =>
  land.places.filter(({ work }) => work && work.worker !== owner).length

/** When the land changes next without a request: work ends, or something new grows. 0 for never. */
export function nextChange(realm: Realm, owner: number): number {
  const times = landOf(realm, owner).places.flatMap(({ resource, growsAt, work }) =>
    work ? [work.ends] : resource ? [] : [growsAt],
  )
  return times.length ? Math.min(...times) : 0
}

export function remember(land: Land, record: LandRecord) {
  const records = [...land.records, record].sort((a, b) => b.time - a.time)
  land.records = records.slice(0, recordsKept)
}

export function rememberFight(place: Place, winner: number, loser: number, time: number) {
  place.fights = [{ winner, loser, time }, ...place.fights].slice(0, fightsKept)
}

// --- lands as the client shows them

/** The owner of the land on the player's map. */
export const shown = part('landOnShow', () => ({ owner: 0 }))

/** If the player's save was lost, returns a placeholder, as records may still refer to him. */
export function cardIn(realm: Realm, uid: number): PlayerAvatar {
  const player = realm.world.find(uid)
  if (player) return cardOf(player)
  return { uid, name: '无名旅人', level: 1, battle: 0, title: 0, vip: 0, gang_name: '', avatar: '1' }
}

/** A place as the viewer sees it. `owner` and `worker` are undefined if that is the viewer himself. */
export function viewOf(
  realm: Realm,
  land_id: number,
  viewer: number,
  place = placeAt(realm, land_id),
): LandRes {
  const { resource, work } = place
  const owner = ownerOf(land_id)
  return {
    land_id,
    status: !resource ? 0 : work ? 2 : 1,
    res_id: resource,
    owner: owner === viewer ? undefined : cardIn(realm, owner),
    worker: !work || work.worker === viewer ? undefined : cardIn(realm, work.worker),
    worker_num: work?.farmers ?? 0,
    finish_time: work ? (realm.world.find(viewer)?.fromRealm(work.ends) ?? work.ends) : 0,
    gather_rate: 0,
  }
}

/**
 * Tells a change of a place to the owner, the worker, the worker who has just left (`left`), and everybody who looks at
 * that land.
 */
export function tellPlace(realm: Realm, land_id: number, place = placeAt(realm, land_id), left = 0) {
  const { world } = realm
  const owner = ownerOf(land_id)
  const concerned = [owner, place.work?.worker, left]
  for (const player of world.present) {
    if (!concerned.includes(player.uid) && shown.read(player).owner !== owner) continue
    const message = { res: viewOf(realm, land_id, player.uid, place) }
    // The acting player gets his messages in order. `tell` would send this one after all others.
    if (world.changes.acting === player) player.send('RespLandRes', message)
    else world.tell(other => other === player, 'RespLandRes', message)
  }
}
