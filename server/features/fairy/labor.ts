import { CardType, configNumber, counted, fairyWages, notices, ResType } from '../../../src/tables'
import { part } from '../../feature'
import { give } from '../../items'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { cardEnd, hasCard } from '../cards'
import { findFairy, kindOf, needFairy } from './state'

const closed = -1
/** The slot that the month card opens. */
const cardSlot = 3
/**
 * How many units of `earned` make up one dragon scale. With this unit, hourly wages with a bonus in per cent are exact
 * to the second.
 */
const whole = 3600 * 100

const laborOf = part('fairyLabor', () => ({
  /** Id of the fairy in each slot: 0 for none, `closed` for a closed slot. */
  slots: [0, 0, 0, closed],
  /** Wages earned up to the time `until`, and the wages per second since then. */
  earned: 0,
  until: 0,
  rate: 0,
}))

const most = () => configNumber('fairyWagesMost') * whole

/** Wages per second of all working fairies. */
function rateOf(player: Player) {
  const workers = laborOf(player).slots.flatMap(id => findFairy(player, id) ?? [])
  return fairyWages(workers.map(kindOf), player.role.vip)
}

function earnedBy(player: Player, time: number) {
  const { earned, until, rate } = laborOf(player)
  return Math.min(most(), earned + rate * Math.max(0, time - until))
}

function book(player: Player, time = player.now) {
  Object.assign(laborOf(player), { earned: earnedBy(player, time), until: time })
}

export function sendLabor(player: Player) {
  const gain = Math.floor(earnedBy(player, player.now) / whole)
  player.send('RespFairyLaborInfo', { labors: laborOf(player).slots, gain })
}

/** Opens or closes the slot of the month card, and applies any other change to the wages. */
export function settleLabor(player: Player) {
  const labor = laborOf(player)
  const isOpen = hasCard(player, CardType.MONTH)
  if (isOpen !== labor.slots[cardSlot]! >= 0) {
    if (!isOpen) book(player, Math.min(player.now, cardEnd(player, CardType.MONTH)))
    labor.slots[cardSlot] = isOpen ? 0 : closed
    labor.rate = rateOf(player)
    sendLabor(player)
  }
  const rate = rateOf(player)
  if (rate === labor.rate) return
  book(player)
  labor.rate = rate
}

/** When the wages reach their limit, or the card expires. */
export function nextLabor(player: Player): number {
  const { slots, earned, until, rate } = laborOf(player)
  const times = []
  if (rate && earned < most()) times.push(until + Math.ceil((most() - earned) / rate))
  if (slots[cardSlot] !== closed) times.push(cardEnd(player, CardType.MONTH))
  return Math.min(...times)
}

export function tellFull(player: Player) {
  book(player)
  if (laborOf(player).earned === most()) sendLabor(player)
}

export function setToWork(player: Player, slot: number, id: number) {
  const { slots } = laborOf(player)
  if (!(slots[slot]! >= 0)) refuse(`Slot ${slot} is still closed`)
  if (id !== 0 && slots.includes(needFairy(player, id).id)) refuse(`Fairy ${id} is already working`)
  slots[slot] = id
  sendLabor(player)
}

/** Removes fairies from their slots. */
export function endWork(player: Player, ids: readonly number[]) {
  const labor = laborOf(player)
  if (!labor.slots.some(id => ids.includes(id))) return
  labor.slots = labor.slots.map(id => (ids.includes(id) ? 0 : id))
  sendLabor(player)
}

const scales = (count: number) => [counted(ResType.DRAGONSCALE, count)]

export function collect(player: Player) {
  book(player)
  const labor = laborOf(player)
  const gain = Math.floor(labor.earned / whole)
  labor.earned -= gain * whole
  if (gain) give(player, scales(gain))
  sendLabor(player)
}

/** Pays the wages of some hours at once. Wages earned so far stay as they are. */
export function payAhead(player: Player, hours: number) {
  const gain = Math.floor((rateOf(player) * hours * 3600) / whole)
  if (!gain) refuse(notices.nobodyGathers)
  give(player, scales(gain))
}
