import { configNumber, gatheringRate, gatheringTime, type MyItemData, notices } from '../../../src/tables'
import { part } from '../../feature'
import { fight } from '../../fights/fight'
import { reached } from '../../goals'
import { isInhabitant } from '../../inhabitants'
import { give, sumItems } from '../../items'
import type { Player } from '../../player'
import { random } from '../../random'
import { refuse } from '../../refusal'
import { progress } from '../quest'
import {
  isOver,
  LandEvent,
  type LandRecord,
  landOf,
  nextChange,
  ownerOf,
  placeAt,
  remember,
  rememberFight,
  resourceRow,
  tellPlace,
  type Work,
} from './land'
import { checkPlunder } from './neighbours'
import { dig } from './offers'

/** Key of a `BattleId` row. */
const battle = 3
/** An inhabitant notices one theft out of this many. */
const noticeOne = 4

/**
 * A player's farmers tire together: by the first number for each hour that one of them works. They recover by the second
 * one per hour. The third one is the maximum.
 */
const [tiring, rest, mostWeary] = [50, 30, 300]
const hour = 3600

interface Job extends Pick<Work, 'farmers' | 'ends' | 'fails'> {
  land_id: number
  resource: number
  tired?: Tired
}

/** Weariness that a job added when it began, per hour of one farmer's work, and the time at which it has worn off. */
interface Tired {
  hourly: number
  until: number
}

/** All times use the server's clock, except `stewardUntil`, which uses the player's. */
export const estateOf = part('territory', () => ({
  isOpen: false,
  farmers: 1,
  weariness: 0,
  wearyAt: 0,
  /** When the farmers have rested enough for the steward to send them again; 0 while he can. */
  restedAt: 0,
  jobs: [] as Job[],
  /** Finished harvests that the player hasn't collected yet. */
  ready: [] as MyItemData[],
  /** When the player's own land changes next without a request; 0 for never. */
  landChanges: 0,
  /** How often he has paid for new resources today. */
  refreshes: 0,
  stewardUntil: 0,
}))

reached.farmers = player => estateOf(player).farmers

export const idleFarmers = (player: Player) =>
  estateOf(player).jobs.reduce((left, { farmers }) => left - farmers, estateOf(player).farmers)

function exactWeariness(player: Player) {
  const { weariness, wearyAt } = estateOf(player)
  return Math.max(0, weariness - (rest * (player.realm.now - wearyAt)) / hour)
}

/** Rounded as in the messages to the client, so that both compute the same duration of work. */
export const wearinessOf = (player: Player) => Math.floor(exactWeariness(player))

function setWeariness(player: Player, weariness: number) {
  const { now } = player.realm
  const tooMuch = weariness - configNumber('stewardCalls')
  // `isOver` may be true one second early, but the farmers have to be rested by then.
  const restedAt = tooMuch >= 0 ? now + Math.ceil((tooMuch * hour) / rest) + 2 : 0
  Object.assign(estateOf(player), { weariness, wearyAt: now, restedAt })
}

function tire(player: Player, hours: number): Tired {
  const estate = estateOf(player)
  const { now } = player.realm
  const before = exactWeariness(player)
  const weariness = Math.min(mostWeary, before + (tiring * hours) / estate.farmers)
  setWeariness(player, weariness)
  return { hourly: (weariness - before) / hours, until: now + (weariness * hour) / rest }
}

/** Takes back the weariness for work that wasn't done. */
function relieve(player: Player, { farmers, ends, tired }: Job) {
  if (!tired) return
  const { now } = player.realm
  const unworked = (tired.hourly * farmers * Math.max(0, ends - now)) / hour
  const left = (rest * Math.max(0, tired.until - now)) / hour
  setWeariness(player, exactWeariness(player) - Math.min(unworked, left))
}

// --- messages

export function sendInfo(player: Player) {
  const { farmers, refreshes, stewardUntil } = estateOf(player)
  player.send('RespLandInfo', {
    worker_total: farmers,
    worker_remain: idleFarmers(player),
    worker_process: wearinessOf(player),
    res_refresh_num: refreshes,
    auto_deadline: stewardUntil,
  })
}

/** Sends the seconds until the next harvest. 0 makes an open map request the finished ones. */
function sendHarvest(player: Player) {
  const { jobs, ready } = estateOf(player)
  const next = Math.min(...jobs.map(({ ends }) => player.fromRealm(ends)))
  const wait = jobs.length ? Math.max(1, next - player.now) : -1
  player.send('RespLandReward', { next_finish_second: ready.length ? 0 : wait })
}

export function sendWork(player: Player) {
  sendInfo(player)
  sendHarvest(player)
}

// --- sending farmers, and calling them back

/** Sends farmers to a place, or changes how many are there; 0 calls them back. */
export function gather(player: Player, land_id: number, farmers: number) {
  if (!farmers) return recall(player, land_id)
  comeHome(player)
  const { realm, uid } = player
  const estate = estateOf(player)
  const owner = ownerOf(land_id)
  const place = placeAt(realm, land_id)
  const job = estate.jobs.find(job => job.land_id === land_id)
  if (!place.resource || (place.work && place.work.worker !== uid)) refuse(notices.placeTaken)
  const row = resourceRow(place.resource)
  if (farmers > row.amount) refuse(`${row.name} has no room for ${farmers} farmers`)
  if (farmers > idleFarmers(player) + (job?.farmers ?? 0)) refuse(notices.farmersBusy)

  if (job && place.work) {
    const ends = realm.now + Math.ceil(((job.ends - realm.now) * job.farmers) / farmers)
    Object.assign(job, { farmers, ends })
    Object.assign(place.work, { farmers, ends })
  } else {
    if (owner !== uid) checkPlunder(player, owner)
    const seconds = gatheringTime(row, farmers, gatheringRate(wearinessOf(player), player.role.vip))
    const fails = owner !== uid && isInhabitant(owner) && isBeatenBy(player, owner)
    const work = { farmers, ends: realm.now + seconds, ...(fails && { fails }) }
    const tired = tire(player, (farmers * seconds) / hour)
    place.work = { worker: uid, ...work }
    // If the saved land was lost, the player still has a job there. The new one replaces it.
    const others = estate.jobs.filter(other => other !== job)
    estate.jobs = [...others, { land_id, resource: place.resource, ...work, tired }]
  }
  tellPlace(realm, land_id, place)
  watchLand(player, owner)
}

const isBeatenBy = (player: Player, owner: number) =>
  random(player) < 1 / noticeOne && !fight(player, battle, { rival: player.world.find(owner) }).isWon

export function recall(player: Player, land_id: number) {
  comeHome(player)
  const estate = estateOf(player)
  const job = estate.jobs.find(job => job.land_id === land_id) ?? refuse(`Place ${land_id} has no farmers`)
  estate.jobs = estate.jobs.filter(other => other !== job)
  relieve(player, job)
  const place = placeAt(player.realm, land_id)
  if (place.work?.worker === player.uid) delete place.work
  tellPlace(player.realm, land_id, place, player.uid)
  watchLand(player, ownerOf(land_id))
}

/** Updates when the owner's land changes next, also when another player has changed it. */
function watchLand(player: Player, owner: number) {
  const watch = (owner: Player) => {
    estateOf(owner).landChanges = nextChange(owner.realm, owner.uid)
  }
  if (owner === player.uid) watch(player)
  else player.world.afterwards(owner, watch)
}

// --- finished work

/** Ends the player's finished jobs, and stores their harvests. */
export function comeHome(player: Player) {
  const { realm, uid } = player
  const estate = estateOf(player)
  const done = estate.jobs.filter(({ ends }) => isOver(realm, ends))
  estate.jobs = estate.jobs.filter(job => !done.includes(job))
  for (const { land_id, resource, ends, fails } of done) {
    const owner = ownerOf(land_id)
    const event = owner === uid ? LandEvent.gathered : fails ? LandEvent.beaten : LandEvent.stole
    landOf(realm, owner)
    note(player, { event, resource, other: owner, time: ends })
    if (fails) {
      rememberFight(placeAt(realm, land_id), owner, uid, ends)
      continue
    }
    estate.ready = sumItems([...estate.ready, ...resourceRow(resource).resource])
    progress(player, 'gather')
    if (owner !== uid) dig(player)
  }
  estate.landChanges = nextChange(realm, uid)
  const areRested = estate.restedAt > 0 && isOver(realm, estate.restedAt)
  if (areRested) estate.restedAt = 0
  if (done.length) sendWork(player)
  else if (areRested) sendInfo(player)
}

const note = (player: Player, record: LandRecord) => remember(landOf(player.realm, player.uid), record)

/** Gives all finished harvests together, so that the client shows one window. */
export function takeHarvest(player: Player) {
  comeHome(player)
  const estate = estateOf(player)
  const { ready } = estate
  estate.ready = []
  if (ready.length) give(player, ready)
  sendHarvest(player)
}

// --- thieves

/** Lets the owner fight a thief on his land, once for each thief. */
export function driveOff(player: Player, land_id: number) {
  const { realm, uid, world } = player
  if (ownerOf(land_id) !== uid) refuse(`Place ${land_id} is not on the player's land`)
  const place = placeAt(realm, land_id)
  const { work, resource } = place
  if (!work || work.worker === uid) refuse(notices.farmersHaveLeft)
  if (work.fought) refuse(notices.foughtAlready)
  const thief = work.worker
  const { record, isWon } = fight(player, battle, {
    rival: world.find(thief) ?? refuse(notices.notPossibleNow),
  })
  const [winner, loser] = isWon ? [uid, thief] : [thief, uid]
  rememberFight(place, winner, loser, realm.now)
  if (isWon) {
    delete place.work
    note(player, { event: LandEvent.defended, resource, other: thief, time: realm.now })
    world.afterwards(thief, thief => flee(thief, land_id))
  } else work.fought = true
  tellPlace(realm, land_id, place, thief)
  watchLand(player, uid)
  player.send('RespFight', record)
}

function flee(player: Player, land_id: number) {
  const estate = estateOf(player)
  const job = estate.jobs.find(job => job.land_id === land_id)
  if (!job) return
  estate.jobs = estate.jobs.filter(other => other !== job)
  relieve(player, job)
  const { resource } = job
  note(player, { event: LandEvent.beaten, resource, other: ownerOf(land_id), time: player.realm.now })
  sendWork(player)
}
