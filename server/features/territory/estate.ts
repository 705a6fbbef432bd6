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

/** Row of BattleId. */
const battle = 3
/** Made-up owners notice one theft in so many. */
const noticeOne = 4

/** An hour of one farmer's work, for all together; and what wears off in an hour. */
const [tiring, rest, mostWeary] = [50, 30, 300]
const hour = 3600

interface Job extends Pick<Work, 'farmers' | 'ends' | 'fails'> {
  land_id: number
  resource: number
  tired?: Tired
}

/** What work has added to their weariness when it began, an hour of one farmer, and when that has worn off. */
interface Tired {
  hourly: number
  until: number
}

/** Times are those of the server's clock, but for `stewardUntil`. */
export const estateOf = part('territory', () => ({
  isOpen: false,
  farmers: 1,
  weariness: 0,
  wearyAt: 0,
  /** When the steward calls the farmers again, 0 while he does. */
  restedAt: 0,
  jobs: [] as Job[],
  /** Harvests that wait for the player. */
  ready: [] as MyItemData[],
  /** When his own land changes by itself next, 0 for never. */
  landChanges: 0,
  /** Times that he has paid for something else to grow today. */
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

/** As the client knows it: it tells the player how long work will take. */
export const wearinessOf = (player: Player) => Math.floor(exactWeariness(player))

function setWeariness(player: Player, weariness: number) {
  const { now } = player.realm
  const tooMuch = weariness - configNumber('stewardCalls')
  // `isOver` may be a second early, and they have to be rested by then.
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

/** What was not worked does not tire. */
function relieve(player: Player, { farmers, ends, tired }: Job) {
  if (!tired) return
  const { now } = player.realm
  const unworked = (tired.hourly * farmers * Math.max(0, ends - now)) / hour
  const left = (rest * Math.max(0, tired.until - now)) / hour
  setWeariness(player, exactWeariness(player) - Math.min(unworked, left))
}

// --- what the player is told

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

/** Seconds until the next harvest; 0 makes an open map ask for those that are ready. */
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

// --- farmers leave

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
    // Of a land that was lost nothing is known but what its farmers remember.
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
  const job = estate.jobs.find(job => job.land_id === land_id) ?? refuse(`Nobody works on ${land_id}`)
  estate.jobs = estate.jobs.filter(other => other !== job)
  relieve(player, job)
  const place = placeAt(player.realm, land_id)
  if (place.work?.worker === player.uid) delete place.work
  tellPlace(player.realm, land_id, place, player.uid)
  watchLand(player, ownerOf(land_id))
}

/** The owner's clock follows his land, also when somebody else has changed it. */
function watchLand(player: Player, owner: number) {
  const watch = (owner: Player) => {
    estateOf(owner).landChanges = nextChange(owner.realm, owner.uid)
  }
  if (owner === player.uid) watch(player)
  else player.world.afterwards(owner, watch)
}

// --- farmers come home

/** Takes in what is done by now. */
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

/** All harvests in one window. */
export function takeHarvest(player: Player) {
  comeHome(player)
  const estate = estateOf(player)
  const { ready } = estate
  estate.ready = []
  if (ready.length) give(player, ready)
  sendHarvest(player)
}

// --- thieves

/** The owner fights each thief once. */
export function driveOff(player: Player, land_id: number) {
  const { realm, uid, world } = player
  if (ownerOf(land_id) !== uid) refuse(`${land_id} is not his`)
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
