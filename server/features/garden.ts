import {
  configGroups,
  configItem,
  counted,
  gardenYield,
  notices,
  quickYield,
  ResType,
} from '../../src/tables'
import { part } from '../feature'
import { countOf, give, take } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { WeekEvent } from './events/WeekEvent'
import { findFairy, kindOf, needFairy } from './fairy/state'
import { progress } from './quest'

const hour = 3600

const gardenOf = part('garden', () => ({
  /** Number of open seats. Bought ones also remain open in later events. */
  slots: 3,
  /** Ids of the fairies in the garden. */
  fairies: [] as number[],
  /** Essence per hour from these fairies, as of the last message to the client. */
  rate: 0,
  /** When the current hour of gathering ends; 0 without fairies. */
  next: 0,
  /** Essence in the store. */
  value: 0,
  /** How often the player has used quick gathering today. */
  used: 0,
}))

const rules = () => tables.sGardenDataPool.getLine(1)!

const essence = (count: number) => [counted(ResType.GARDENPRIME, count)]

const rateOf = (player: Player, ids: readonly number[]) =>
  gardenYield(ids.flatMap(id => findFairy(player, id) ?? []).map(fairy => [kindOf(fairy), fairy]))

function send(player: Player) {
  const { slots, fairies, next, value, used } = gardenOf(player)
  player.send('RespGardenData', {
    unlock_slots: slots,
    fairies_puton: fairies,
    next_balance: next,
    value,
    quick_gather_num: used,
  })
}

/** Replaces the fairies in the garden. The first one starts the hour. Its yield depends on who is there at its end. */
function seat(player: Player, fairies: readonly number[]) {
  const garden = gardenOf(player)
  garden.fairies = [...fairies]
  garden.rate = rateOf(player, fairies)
  garden.next = fairies.length ? garden.next || player.now + hour : 0
  send(player)
}

/** Adds the yield of all hours that have ended by `time` to the store. */
function store(player: Player, time: number) {
  const garden = gardenOf(player)
  if (!garden.next || time < garden.next) return
  const hours = 1 + Math.floor((time - garden.next) / hour)
  garden.next += hours * hour
  garden.value = Math.min(rules().top_limit, garden.value + Math.floor(hours * garden.rate))
}

function collect(player: Player) {
  const garden = gardenOf(player)
  const { value } = garden
  if (!value) refuse(notices.nothingToCollect)
  garden.value = 0
  send(player)
  give(player, essence(value))
}

/** Gives the player the yield of some hours at once. The store stays as it is. */
function gatherQuickly(player: Player) {
  const garden = gardenOf(player)
  const price = configGroups('gardenGathering')[0]![garden.used] ?? refuse(notices.usedUp)
  const gain = quickYield(garden.rate)
  if (!gain) refuse(notices.sendFairiesFirst)
  if (price) take(player, counted(ResType.DIAMOND, price))
  garden.used++
  send(player)
  give(player, essence(gain))
}

const event = new WeekEvent({
  name: 'Garden',
  event: 'garden',
  title: '宠物花园',
  promisesGrand: true,
  best: [200_000, 45_000],
  leftovers: { [ResType.GARDENPRIME]: 2, [ResType.GARDENCOIN]: 10_000 },
  send,
  /** Counts the last hours, sends the fairies home, and empties the store. */
  end(player, ended) {
    store(player, ended)
    const garden = gardenOf(player)
    const { value } = garden
    garden.value = 0
    seat(player, [])
    return value ? essence(value) : []
  },
})

/** The garden event: fairies gather essence. */
export const garden = event.feature({
  after: ['unlock', 'fairy'],

  requests: {
    /** The list replaces all fairies in the garden. Their other tasks go on. */
    ReqGardenPuton(player, { fairies }) {
      if (new Set(fairies).size < fairies.length) refuse('A fairy can take only one seat')
      if (fairies.length > gardenOf(player).slots) refuse(`Can't send ${fairies.length} fairies`)
      for (const id of fairies) needFairy(player, id)
      seat(player, fairies)
    },

    ReqGardenGather(player, { quick }) {
      if (quick !== 0 && quick !== 1) refuse(`Unknown way ${quick} to gather`)
      if (quick) gatherQuickly(player)
      else collect(player)
      progress(player, 'gatherGarden')
    },

    ReqGardenUnlock(player) {
      const garden = gardenOf(player)
      if (garden.slots >= rules().dispatch_total) refuse(notices.allSeatsOpen)
      take(player, configItem('gardenSeat'))
      garden.slots++
      send(player)
    },
  },

  nextAt: player => gardenOf(player).next || undefined,
  due(player) {
    store(player, player.now)
    send(player)
  },
  newDay(player) {
    gardenOf(player).used = 0
    if (event.isRunning(player)) send(player)
  },

  /** Removes fairies whom the player no longer owns, and updates the yield after a change of rank. */
  settle(player) {
    event.setScore(player, countOf(player, ResType.GARDENPRIME))
    const garden = gardenOf(player)
    if (!garden.fairies.length) return
    const left = garden.fairies.filter(id => findFairy(player, id))
    // The clock may have been set back, so that the hour would end too late.
    const isLate = garden.next > player.now + hour
    if (isLate) garden.next = player.now + hour
    if (isLate || left.length < garden.fairies.length || garden.rate !== rateOf(player, left))
      seat(player, left)
  },
})
