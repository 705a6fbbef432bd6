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
  /** Open seats. Those that were bought stay for all later gardens. */
  slots: 3,
  /** Ids of the fairies who sit there. */
  fairies: [] as number[],
  /** What they bring in an hour, as the client knows it. */
  rate: 0,
  /** The end of the hour in which they gather; 0 without anybody. */
  next: 0,
  /** What lies in the store. */
  value: 0,
  /** Quick gathers of today. */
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

/** These sit there from now on. The first one begins the hour; at its end all count who sit there then. */
function seat(player: Player, fairies: readonly number[]) {
  const garden = gardenOf(player)
  garden.fairies = [...fairies]
  garden.rate = rateOf(player, fairies)
  garden.next = fairies.length ? garden.next || player.now + hour : 0
  send(player)
}

/** Brings in all hours that have ended up to a time. */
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

/** The yield of some hours at once, beside what lies in the store. */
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
  /** The fairies go home. */
  end(player, ended) {
    store(player, ended)
    const garden = gardenOf(player)
    const { value } = garden
    garden.value = 0
    seat(player, [])
    return value ? essence(value) : []
  },
})

/** Fairies who gather the essence of a forest. */
export const garden = event.feature({
  after: ['unlock', 'fairy'],

  requests: {
    /** All who shall sit there. What they do elsewhere goes on. */
    ReqGardenPuton(player, { fairies }) {
      if (new Set(fairies).size < fairies.length) refuse('A fairy needs one seat')
      if (fairies.length > gardenOf(player).slots) refuse(`${fairies.length} fairies`)
      for (const id of fairies) needFairy(player, id)
      seat(player, fairies)
    },

    ReqGardenGather(player, { quick }) {
      if (quick !== 0 && quick !== 1) refuse(`No way ${quick} to gather`)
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

  /** Who is gone leaves her seat, and who has ranked up brings more. */
  settle(player) {
    event.setScore(player, countOf(player, ResType.GARDENPRIME))
    const garden = gardenOf(player)
    if (!garden.fairies.length) return
    const left = garden.fairies.filter(id => findFairy(player, id))
    // The clock may have been ahead, and is right now.
    const isLate = garden.next > player.now + hour
    if (isLate) garden.next = player.now + hour
    if (isLate || left.length < garden.fairies.length || garden.rate !== rateOf(player, left))
      seat(player, left)
  },
})
