import {
  configGroups,
  configItem,
  configNumber,
  FunctionUnLockType,
  FYYWEvent,
  type MyAttrData,
  notices,
  sealFloorsADay,
  sealStrength,
  sumAttributes,
  UnitAttrType,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { fight } from '../fights/fight'
import { reached } from '../goals'
import { give, giveQuietly, take, times } from '../items'
import { toAttrs } from '../people'
import type { Player } from '../player'
import { pick } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { sendMail } from './mail'
import { progress } from './quest'
import { leave, marks, nothing, outcomeOf, type Place } from './seal/events'
import { sealPeriod } from './seal/period'
import { climb, sendRanking } from './seal/ranking'
import { fillUp, newStore } from './seal/store'
import { isOpen, needOpen, whenOpen } from './unlock'

/** Key of a `Mail` row. */
const periodEnded = 7
/** `op` code: the client closes the reward window by itself after some seconds. */
const eventPrize = 84

const king = 0
const minions = 4
const marksAFight = 3
/** Each beaten minion raises one of these attributes. */
const strengths = [UnitAttrType.ADD_HP, UnitAttrType.ADD_ATK, UnitAttrType.ADD_DEF, UnitAttrType.ADD_SPEED]

const newFloor = (): Place[] =>
  Array.from({ length: 1 + minions }, () => ({ event: FYYWEvent.SlotEventMonster, params: [] }))

const state = part('seal', ({ realm }) => ({
  period: sealPeriod(realm).number,
  floor: 1,
  /** The highest floor ever reached, in any period. */
  best: 1,
  floorsToday: 0,
  charmsUsed: 0,
  /** Attributes won from minions. They count only in the seal trial. */
  won: [] as MyAttrData[],
  places: newFloor(),
  store: newStore(),
  /** Ids of the latest questions, newest last. */
  asked: [] as number[],
  /** Events that the next minions leave behind, if set by a debug command. */
  nextEvents: [] as FYYWEvent[],
}))

reached.sealLevel = (player, isThisPeriod) => (isThisPeriod ? state(player).floor : state(player).best)

const floorRow = (floor: number) => tables.sDevilDataPool.getLine(floor)
const hasNext = ({ floor }: { floor: number }) => !!floorRow(floor + 1)
const isAlive = ({ event }: Place) => event === FYYWEvent.SlotEventMonster

// --- messages

function sendInfo(player: Player) {
  const { floor, best, charmsUsed, won, floorsToday } = state(player)
  player.send('RespSealInfo', {
    level: floor,
    level_best: best,
    end_at: player.fromRealm(sealPeriod(player.realm).ends),
    kill_item_used: charmsUsed,
    attr: toAttrs(won),
    today_level: floorsToday,
  })
}

const sendStore = (player: Player) => player.send('RespSealStore', { slots: state(player).store })

/** Sends the changed places, or all of them if none is given. */
function sendPlaces(player: Player, ...changed: number[]) {
  const slots = state(player).places.map((place, slot) => ({ slot, ...place }))
  player.send('RespSealMonster', {
    slots: changed.length ? slots.filter(({ slot }) => changed.includes(slot)) : slots,
  })
}

/** Sends the places last, as the client finds their fighters by the floor and traders' goods in the store. */
function sendAll(player: Player) {
  sendInfo(player)
  sendStore(player)
  sendPlaces(player)
}

// --- the period

function followPeriod(player: Player) {
  const own = state(player)
  const { number } = sealPeriod(player.realm)
  if (own.period === number) return
  // The king of the last floor has already paid its reward.
  if (!isAlive(own.places[king]!) && hasNext(own))
    sendMail(player, {
      template: periodEnded,
      params: { floor: String(own.floor) },
      items: floorRow(own.floor)!.reward,
    })
  Object.assign(own, { period: number, floor: 1, charmsUsed: 0, won: [] })
  Object.assign(own, { places: newFloor(), store: newStore() })
  sendAll(player)
}

// --- the floor

function fightPlace(player: Player, slot: number) {
  const own = state(player)
  if (!isAlive(own.places[within(slot, 0, minions)]!)) refuse(`Place ${slot} has no enemy`)
  if (slot === king && own.places.slice(1).some(isAlive)) refuse('The king is guarded by his minions')
  const { boss, troop_id, reward } = floorRow(own.floor)!
  const { record, isWon } = fight(player, slot === king ? boss : troop_id[slot - 1]!, { added: own.won })
  progress(player, 'fightSeal')

  const attribute = isWon && slot !== king && { id: pick(player, strengths), value: sealStrength }
  if (attribute) own.won = sumAttributes(own.won, [attribute])
  if (isWon) {
    const isLast = slot === king && !hasNext(own)
    record.result.items = giveQuietly(player, [marks(marksAFight), ...(isLast ? reward : [])])
  }
  sendInfo(player)
  player.send('RespSealFight', { attr: attribute ? toAttrs([attribute])[0] : undefined })
  player.send('RespFight', record)
  if (isWon) fall(player, slot)
  else sendPlaces(player, slot)
}

/** Replaces a fallen fighter by what he leaves behind. It is drawn only now, so that no client can know it before. */
function fall(player: Player, slot: number) {
  const own = state(player)
  const left = slot === king ? nothing() : leave(player, own)
  own.places[slot] = left
  if (left.event === FYYWEvent.SlotEventStore) sendStore(player)
  sendPlaces(player, slot)
}

function strike(player: Player, slot: number) {
  const own = state(player)
  const place = slot === king ? undefined : own.places[slot]
  if (!place || !isAlive(place)) refuse(notices.chooseTarget)
  if (own.charmsUsed >= configNumber('sealCharmUses')) refuse(notices.usedUpThisPeriod)
  take(player, configItem('sealCharm'))
  own.charmsUsed++
  sendInfo(player)
  fall(player, slot)
}

function meet(player: Player, slot: number, choice: number[]) {
  const { places } = state(player)
  const place = places[within(slot, 1, minions)]!
  const [param, prize] = outcomeOf(player, place, choice)
  places[slot] = nothing()
  player.send('RespSealEvent', { slot, event: place.event, param })
  if (prize) give(player, [prize], eventPrize)
  sendPlaces(player, slot)
}

// --- the next floor, and the store

function goOn(player: Player) {
  const own = state(player)
  if (isAlive(own.places[king]!)) refuse('The king of this floor is not beaten yet')
  if (!hasNext(own)) refuse('This is the last floor')
  if (own.floorsToday >= sealFloorsADay) refuse(notices.floorsOfToday)
  const items_total = giveQuietly(player, floorRow(own.floor)!.reward)
  own.floorsToday++
  enter(player, own.floor + 1)
  player.send('RespSealNextLevel', { items_total })
}

function enter(player: Player, floor: number) {
  const own = state(player)
  Object.assign(own, { floor, places: newFloor() })
  if (floor > own.best) {
    own.best = floor
    climb(player, floor)
  }
  sendInfo(player)
  sendPlaces(player)
}

function buy(player: Player, slot: number, count: number) {
  const place = state(player).store[slot] ?? refuse(`Place ${slot} has no goods`)
  const { price, goods } =
    tables.sShopDataPool.getLine(place.store_id) ?? refuse('These goods are no longer sold')
  if (!price.length) refuse('These goods are only sold for money')
  if (count > place.stock) refuse(notices.stockReached)
  take(player, ...times(price, within(count, 1, place.stock)))
  place.stock -= count
  player.send('RespSealStoreBuy', { slot, data: place })
  give(player, times(goods, count))
}

/** The seal trial: floors with a demon king and his minions, and events in the places of fallen minions. */
export const seal: Feature = {
  login: sendAll,
  settle: followPeriod,

  /**
   * One second late, so that the server's clock has passed that time, too. It needs no `due`, as `settle` does all the
   * work.
   */
  nextAt: player => player.fromRealm(sealPeriod(player.realm).ends) + 1,

  newDay(player) {
    const own = state(player)
    own.floorsToday = 0
    fillUp(own.store)
    sendInfo(player)
    sendStore(player)
  },

  quests(player) {
    if (!isOpen(player, FunctionUnLockType.FYYW)) return []
    const idsOf = (list: 'sealLevels' | 'sealTargets') => configGroups(list)[0] ?? []
    return [{ ids: idsOf('sealLevels') }, { ids: idsOf('sealTargets'), round: state(player).period }]
  },

  requests: whenOpen(FunctionUnLockType.FYYW, {
    ReqSealFight: (player, { slot }) => fightPlace(player, slot),
    ReqSealKill: (player, { slot }) => strike(player, slot),
    ReqSealEvent: (player, { slot, param }) => meet(player, slot, param),
    ReqSealNextLevel: goOn,
    ReqSealStoreBuy: (player, { slot, num }) => buy(player, slot, num),
    ReqSealRank: player => sendRanking(player, state(player).best),
  }),

  commands: {
    'seal floor: stands there, as if he had climbed today'(player, floor) {
      needOpen(player, FunctionUnLockType.FYYW)
      const wanted = within(floor!, 1, tables.sDevilDataPool.getLines().length)
      state(player).floorsToday = Math.min(wanted - 1, sealFloorsADay)
      enter(player, wanted)
    },
    'sealevent n …: what the next minions leave (1 nothing, 2 chest, 3 dice, 4 trader, 5 quiz)'(
      player,
      ...events
    ) {
      state(player).nextEvents = events.map(event => within(event, 1, FYYWEvent.SlotEventQuestion))
    },
  },
}
