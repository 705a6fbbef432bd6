import type { EndlessTrophy } from '#gen/proto'
import {
  configItems,
  FunctionUnLockType,
  type MyAttrData,
  notices,
  type Row,
  StoreType,
  towerAttemptsMost,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { fight } from '../fights/fight'
import { reached } from '../goals'
import { giveQuietly, take } from '../items'
import type { Player } from '../player'
import { pick } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { sellAnew } from './store'
import { climb, payAt, payWeek, sendRanking } from './tower/ranking'
import { bannedIn, towerWeek } from './tower/week'
import { needOpen, whenOpen } from './unlock'
import { vipBonus } from './vip'

const firstAttempts = 10
const attemptsADay = 2
const offered = 3

const state = part('tower', player => ({
  /** The tower's week at the last update. `followWeek` compares it with the current one. */
  week: towerWeek(player.realm).number,
  midnights: towerWeek(player.realm).midnights,
  isOpen: towerWeek(player.realm).isOpen,

  /** The last floor that was won in this run. */
  floor: 0,
  hasFailed: false,
  trophies: [] as EndlessTrophy[],
  /** Trophies of which the player can choose one. */
  offer: [] as number[],

  weekBest: 0,
  attempts: firstAttempts,
  /** How many of the week's attempts come from the VIP level. */
  granted: vipBonus(player, 'towerRetries'),
  bought: 0,

  best: 0,
  /** Number of places for trophies, not counting the first. */
  places: 0,
}))

reached.towerFloor = player => state(player).best

// --- messages

function sendTower(player: Player) {
  const { floor, weekBest, best, attempts, bought, hasFailed } = state(player)
  const { isOpen, turns } = towerWeek(player.realm)
  player.send('RespEndless', {
    id: floor,
    week_best: weekBest,
    best,
    retry_num: attempts,
    retry_bought: bought,
    failed: hasFailed ? 1 : 0,
    deadline: player.fromRealm(turns),
    open: isOpen ? 1 : 0,
  })
}

function sendTrophies(player: Player) {
  const { trophies, places } = state(player)
  const disable_group = bannedIn(towerWeek(player.realm).number)
  player.send('RespEndlessTrophies', { disable_group, trophies, unlocked_slot: places })
}

const sendOffer = (player: Player) =>
  player.send('RespEndlessTrophyChoice', { trophy_id: state(player).offer })

/** Sends all that changes with a choice of trophies or the end of a run. */
function sendRun(player: Player) {
  sendOffer(player)
  sendTrophies(player)
  sendTower(player)
}

// --- the week

function endRun(player: Player) {
  Object.assign(state(player), { floor: 0, hasFailed: false, trophies: [], offer: [] })
}

/**
 * Follows the server's clock: a new week restarts the run, each midnight adds attempts, and the player is told when the
 * tower opens.
 */
function followWeek(player: Player) {
  const own = state(player)
  const { number, midnights, isOpen } = towerWeek(player.realm)
  if (own.week === number && own.midnights === midnights && own.isOpen === isOpen) return
  if (own.week !== number) {
    endRun(player)
    const granted = vipBonus(player, 'towerRetries')
    const attempts = firstAttempts + granted
    Object.assign(own, { week: number, midnights: 0, weekBest: 0, attempts, granted, bought: 0 })
    sellAnew(player, goods())
  }
  const added = attemptsADay * Math.max(0, midnights - own.midnights)
  own.attempts = Math.max(own.attempts, Math.min(towerAttemptsMost, own.attempts + added))
  Object.assign(own, { midnights, isOpen })
  sendRun(player)
}

/** A higher VIP level adds its attempts at once. Those beyond the limit follow when there is room. */
function followPrivileges(player: Player) {
  const own = state(player)
  const more = Math.min(vipBonus(player, 'towerRetries') - own.granted, towerAttemptsMost - own.attempts)
  if (more <= 0) return
  own.granted += more
  own.attempts += more
  sendTower(player)
}

const goods = () =>
  tables.sShopDataPool
    .getLines()
    .filter(({ shop_type }) => shop_type === StoreType.WUJIN)
    .map(({ id }) => id)

// --- the climb

const trophyRow = (id: number) => tables.sEndlessTrophyDataPool.getLine(id)!

/** The attributes from trophies, which count only in the tower. */
const trophyAttributes = (player: Player): MyAttrData[] =>
  state(player).trophies.map(({ id, level }) => {
    const { param1, param2 } = trophyRow(id)
    return { id: param1, value: param2 * level }
  })

function fightFloor(player: Player, order: number, isQuick: boolean) {
  const own = state(player)
  if (!towerWeek(player.realm).isOpen) refuse('The tower is closed')
  if (own.offer.length) refuse('The player has to choose a trophy first')
  const row = tables.sEndlessTowerDataPool.getLine(own.floor + 1)
  if (row?.order !== order) refuse(`Floor ${order} is not the next one`)
  if (isQuick && row.id > own.best) refuse(`Floor ${order} was never won`)
  if (!isQuick && own.attempts <= 0) refuse(notices.noRetries)

  const { record, isWon } = isQuick
    ? { record: recordOf(row), isWon: true }
    : fight(player, row.battle_id, { added: trophyAttributes(player) })
  own.hasFailed = !isWon
  if (isWon) record.result.items = win(player, row)
  else own.attempts--
  sendTower(player)
  player.send('RespFight', record)
  if (isWon) sendOffer(player)
}

/** The record of a quick win. A floor that was won before needs no fight. */
const recordOf = ({ battle_id }: Row<'EndlessTower'>) => ({
  battle_id,
  units: [],
  rounds: [],
  result: { win: 1, items: [] as ReturnType<typeof giveQuietly>, sp: [] },
})

/** A floor has two rewards: one for the first win ever, and one for the first win of each week. */
function win(player: Player, { id, order, first_reward, reward }: Row<'EndlessTower'>) {
  const own = state(player)
  const rewards = [...(id > own.best ? first_reward : []), ...(order > own.weekBest ? reward : [])]
  own.floor = id
  own.best = Math.max(own.best, id)
  if (order > own.weekBest) {
    own.weekBest = order
    climb(player, order)
  }
  // After the last floor, a trophy would be useless.
  if (tables.sEndlessTowerDataPool.getLine(id + 1)) offer(player)
  return giveQuietly(player, rewards)
}

function offer(player: Player) {
  const own = state(player)
  const banned = bannedIn(own.week)
  const levelOf = (id: number) => own.trophies.find(trophy => trophy.id === id)?.level ?? 0
  const left = tables.sEndlessTrophyDataPool
    .getLines()
    .filter(({ id, group, lv_limit }) => !banned.includes(group) && levelOf(id) < lv_limit)
    .map(({ id }) => id)
  while (own.offer.length < offered && left.length) {
    const id = pick(player, left)
    left.splice(left.indexOf(id), 1)
    own.offer.push(id)
  }
}

/** `id` 0 declines all offered trophies. `replaced` is the trophy to give up if no place is free. */
function choose(player: Player, id: number, replaced: number) {
  const own = state(player)
  if (id) {
    if (!own.offer.includes(id)) refuse(`Trophy ${id} is not offered`)
    const known = own.trophies.find(trophy => trophy.id === id)
    const isFull = own.trophies.length > own.places
    if (replaced && (known || !isFull)) refuse('No trophy has to be replaced')
    if (known) known.level++
    else if (isFull) {
      const old =
        own.trophies.find(trophy => trophy.id === replaced) ?? refuse(`The player has no trophy ${replaced}`)
      Object.assign(old, { id, level: 1 })
    } else own.trophies.push({ slot: own.trophies.length, id, level: 1 })
  }
  own.offer = []
  sendRun(player)
}

/** The endless tower: a climb that restarts every week. Trophies help the hero until the run ends. */
export const tower: Feature = {
  login(player) {
    sendTower(player)
    sendTrophies(player)
    sendOffer(player)
  },

  settle(player) {
    followWeek(player)
    followPrivileges(player)
  },

  /**
   * One second late, so that the server's clock has passed that time, too. It needs no `due`, as `settle` does all the
   * work.
   */
  nextAt: player => player.fromRealm(towerWeek(player.realm).turns) + 1,

  shared: { nextAt: payAt, due: payWeek },

  sales: [
    {
      goods: ({ shop_type }) => shop_type === StoreType.WUJIN,
      check: player => needOpen(player, FunctionUnLockType.ENDLESS),
    },
  ],

  requests: whenOpen(FunctionUnLockType.ENDLESS, {
    ReqEndlessFight: (player, { id, quick }) => fightFloor(player, id, quick === 1),
    ReqEndlessTrophyChoice: (player, { trophy_id, replace_id }) => choose(player, trophy_id, replace_id),

    ReqEndlessReset(player) {
      endRun(player)
      sendRun(player)
    },

    ReqEndlessUnlockSlot(player, { slot }) {
      const own = state(player)
      // Row 1 is the first place, which is always open.
      const row = slot === own.places + 1 ? tables.sEndlessSlotDataPool.getLine(slot + 1) : undefined
      if (!row) refuse(`Place ${slot} is not the next one`)
      take(player, ...row.open)
      own.places = slot
      sendTrophies(player)
    },

    ReqEndlessBuyRetry(player) {
      const own = state(player)
      if (own.attempts >= towerAttemptsMost) refuse(notices.enoughRetries)
      take(player, configItems('towerRetries')[own.bought] ?? refuse(notices.boughtUpThisWeek))
      own.bought++
      own.attempts++
      sendTower(player)
    },

    ReqEndlessRank: sendRanking,
  }),

  commands: {
    'tower floor: stands there, as if he had won it'(player, floor) {
      const own = state(player)
      own.floor = within(floor!, 0, tables.sEndlessTowerDataPool.getLines().length)
      own.best = Math.max(own.best, own.floor)
      if (own.floor > own.weekBest) {
        own.weekBest = own.floor
        climb(player, own.floor)
      }
      own.offer = []
      sendRun(player)
    },
    'attempts n: for the tower'(player, count) {
      state(player).attempts = within(count!, 0, towerAttemptsMost)
      sendTower(player)
    },
  },
}
