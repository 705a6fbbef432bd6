import {
  configItem,
  configNumber,
  type MyItemData,
  miningTime,
  notices,
  ResType,
  type Row,
} from '../../src/tables'
import { part } from '../feature'
import { give, take, times } from '../items'
import type { Player } from '../player'
import { between, draw } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { WeekEvent } from './events/WeekEvent'
import { progress } from './quest'
import type { Kept } from './shiMo/kinds'
import { ownServitor } from './shiMo/team'

interface Mine {
  /** Key of an `Ore` row. */
  mine_id: number
  /** The crew's `pid`s, including servitors that the player has since dismissed. */
  servitors: number[]
  /** When the work ends; 0 while nobody works. */
  finish_time: number
  /** The reward, fixed when the crew sets out. */
  brings: MyItemData[]
  /** Whether the client has been told that the work is done. */
  isTold: boolean
}

const count = 6
/** Probability of an `Ore` row, relative to the row before it. */
const rarer = 0.75

const siteOf = part('mine', () => ({
  /** By slot. */
  mines: [] as Mine[],
  /** Number of refreshes today. */
  refreshes: 0,
}))

const rowOf = ({ mine_id }: Mine) => tables.sOreDataPool.getLine(mine_id)!
const isIdle = ({ finish_time }: Mine) => !finish_time

/** A new idle mine, of another kind than the old one. */
function findMine(player: Player, old?: Mine): Mine {
  const others = tables.sOreDataPool.getLines().filter(({ id }) => id !== old?.mine_id)
  const { id } = draw(player, others, row => rarer ** row.id)
  return mineOf(id)
}

const mineOf = (mine_id: number): Mine => ({
  mine_id,
  servitors: [],
  finish_time: 0,
  brings: [],
  isTold: false,
})

const mineAt = (player: Player, slot: number) =>
  siteOf(player).mines[slot] ?? refuse(`There is no mine ${slot}`)

// --- messages

function sendMines(player: Player, shown = siteOf(player).mines) {
  const all = siteOf(player).mines
  const mines = shown.map(mine => {
    const { mine_id, servitors, finish_time } = mine
    return { slot: all.indexOf(mine), mine_id, servitors, finish_time }
  })
  player.send('RespMineData', { mines })
}

function sendRefreshes(player: Player) {
  player.send('RespMineRefreshData', { today_num: siteOf(player).refreshes })
}

// --- work

function sendCrew(player: Player, slot: number, pids: readonly number[]) {
  const mine = mineAt(player, slot)
  const row = rowOf(mine)
  if (!isIdle(mine)) refuse(`Mine ${slot} already has workers`)
  if (pids.length !== row.miner) refuse(notices.tooFewMiners)
  if (new Set(pids).size < pids.length) refuse('The crew lists a servitor twice')
  const atWork = siteOf(player).mines.flatMap(({ servitors }) => servitors)
  if (pids.some(pid => atWork.includes(pid))) refuse('A servitor of the crew already works in a mine')
  const crew = pids.map(pid => ownServitor(player, pid))
  take(player, configItem('mineDispatch'))
  Object.assign(mine, {
    servitors: [...pids],
    finish_time: player.now + miningTime(row),
    brings: yieldOf(player, row, crew),
  })
  sendMines(player, [mine])
  progress(player, 'sendMiners')
}

/** The crew's reward. Each servitor whose quality suits the mine adds a bonus to the ore. */
function yieldOf(player: Player, { ore_get, reward, servitor_quality }: Row<'Ore'>, crew: readonly Kept[]) {
  const isFitting = ({ conf_id }: Kept) =>
    tables.sServitorDataPool.getLine(conf_id)!.quality >= servitor_quality
  const share = 10000 + configNumber('mineBonus') * crew.filter(isFitting).length
  const ore = Math.floor((between(player, ore_get[0]!, ore_get[1]!) * share) / 10000)
  return reward.map(item => (item.itemid === ResType.MAX ? { ...item, count: ore } : item))
}

/** Shortens the work, but takes no more horns than needed. */
function hurry(player: Player, slot: number, horns: number) {
  const mine = mineAt(player, slot)
  const left = mine.finish_time - player.now
  if (left <= 0) refuse(`Mine ${slot} has no workers`)
  const seconds = configNumber('mineHornSeconds')
  const used = Math.min(within(horns, 1, 10 ** 6), Math.ceil(left / seconds))
  take(player, ...times([configItem('mineHurrying')], used))
  mine.finish_time -= used * seconds
  mine.isTold = mine.finish_time < player.now
  sendMines(player, [mine])
}

function collect(player: Player, slot: number) {
  const mine = mineAt(player, slot)
  if (isIdle(mine) || !player.isDue(mine.finish_time)) refuse(`Mine ${slot} has nothing to collect`)
  const { brings } = mine
  Object.assign(mine, findMine(player, mine))
  sendMines(player, [mine])
  give(player, brings)
}

function refresh(player: Player) {
  const site = siteOf(player)
  const idle = site.mines.filter(isIdle)
  if (!idle.length) refuse('No mine is idle')
  if (site.refreshes >= configNumber('mineFreeRefreshes'))
    take(player, ...times([configItem('mineRefresh')], idle.length))
  site.refreshes++
  sendRefreshes(player)
  for (const mine of idle) Object.assign(mine, findMine(player, mine))
  sendMines(player, idle)
}

/**
 * When to tell the client that the work is done. One second late, as the client still counts the final second as work.
 */
const tellAt = ({ finish_time, isTold }: Mine) =>
  finish_time && !isTold ? finish_time + 1 : Number.POSITIVE_INFINITY

// --- the event

const event = new WeekEvent({
  name: 'Mine',
  event: 'mine',
  title: '精灵矿场',
  promisesGrand: true,
  scored: ResType.MAX,
  best: [10_000, 3000],
  leftovers: { [ResType.MAX]: 250, [ResType.MINECOIN]: 5000, [ResType.MINERHORN]: 5000 },

  begin(player) {
    const mines = Array.from({ length: count }, () => findMine(player))
    Object.assign(siteOf(player), { mines, refreshes: 0 })
  },

  send(player) {
    sendMines(player)
    sendRefreshes(player)
  },

  /** Returns the rewards of finished crews, and the meals of the others. */
  end(player, ended) {
    const busy = siteOf(player).mines.filter(mine => !isIdle(mine))
    siteOf(player).mines = []
    return busy.flatMap(({ finish_time, brings }) =>
      finish_time <= ended ? brings : configItem('mineDispatch'),
    )
  },
})

/** The event in which servitors dig for ore. */
export const mine = event.feature({
  after: ['unlock', 'shiMo'],

  requests: {
    ReqMineGather: (player, { slot, servitor_id }) => sendCrew(player, slot, servitor_id),
    ReqMineSpeedUp: (player, { slot, num }) => hurry(player, slot, num),
    ReqMineReward: (player, { slot }) => collect(player, slot),
    ReqMineRefresh: refresh,
  },

  newDay(player) {
    siteOf(player).refreshes = 0
    if (event.isRunning(player)) sendRefreshes(player)
  },

  nextAt: player => Math.min(...siteOf(player).mines.map(tellAt)),

  due(player) {
    const done = siteOf(player).mines.filter(mine => tellAt(mine) <= player.now)
    for (const mine of done) mine.isTold = true
    sendMines(player, done)
  },

  commands: {
    'minekind slot id (the row of Ore that lies there)'(player, slot, id) {
      const mine = mineAt(player, within(slot!, 0, count - 1))
      Object.assign(mine, mineOf(within(id!, 1, tables.sOreDataPool.getLines().length)))
      sendMines(player, [mine])
    },
  },
})
