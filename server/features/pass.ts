import {
  FunctionUnLockType,
  isFree,
  type MyItemData,
  notices,
  passPointGoods,
  type Row,
} from '../../src/tables'
import { daySeconds, midnight, today } from '../clock'
import { type Feature, part } from '../feature'
import { addCounts, countOf, give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { takeStep } from '../steps'
import { tables } from '../tables'
import { sendMail } from './mail'
import { finishQuests, unfetchedOf } from './quest'
import { boughtCount, sellAnew } from './store'
import { isOpen } from './unlock'

type Level = Row<'WarOrder'>

const seasonDays = 28
/** Key of a `Mail` row. */
const seasonLetter = 4101

/** Key of the `OrderTask` row, and first part of the keys of `WarOrder`. */
const kind = 1

/** The player's season, counted from 1; 0 before the first one. */
const passOf = part('pass', () => ({
  season: 0,
  /** The midnight at which the season ends. */
  end: 0,
  bought: 0,
  /** Levels whose free reward has been claimed, and levels whose paid one has. */
  free: [] as number[],
  paid: [] as number[],
}))

const row = () => tables.sOrderTaskDataPool.getLine(kind)!
const levels = () => tables.sWarOrderDataPool.getLines()
const packOf = ({ order_shop }: Level) => tables.sShopDataPool.getLine(order_shop)!
const questIds = () => [...new Set([...row().show_task, ...row().task_id])]
const points = (player: Player) => countOf(player, row().exp_id)

/** Sends the end of the season last, as the client shows the pass when it arrives. */
function send(player: Player) {
  const { end, bought, free, paid } = passOf(player)
  player.send('RespWarTokenData', {
    token_type: kind,
    rmb_recharged: bought,
    free_dealed: free,
    rmb_dealed: paid,
  })
  player.send('RespWarTokenInfo', { info: [{ token_type: kind, dead_line: end }] })
}

/** Begins a new season today. */
function begin(player: Player) {
  const pass = passOf(player)
  const end = midnight(player) + seasonDays * daySeconds
  Object.assign(pass, { season: pass.season + 1, end, bought: 0, free: [], paid: [] })
  send(player)
}

/** Mails the season's unclaimed rewards and free packs. Points from finished but unclaimed tasks still count. */
function settleSeason(player: Player) {
  const { exp_id } = row()
  const found = finishQuests(player, unfetchedOf(player, questIds()))
  const isPoints = ({ itemid }: MyItemData) => itemid === exp_id
  const total = found.filter(isPoints).reduce((sum, { count }) => sum + count, points(player))
  const rewards = levels()
    .filter(({ param }) => total >= param)
    .flatMap(level => takeStep(passOf(player), level.slot, level))
  const packs = levels()
    .filter(({ param }) => total > param)
    .map(packOf)
    .filter(pack => isFree(pack) && boughtCount(player, pack.id) < pack.limit)
  const others = found.filter(item => !isPoints(item))
  const items = [...others, ...rewards, ...packs.flatMap(({ goods }) => goods)]
  if (items.length) sendMail(player, { template: seasonLetter, items })
  addCounts(player, [{ id: exp_id, num: -points(player) }])
  sellAnew(
    player,
    levels().map(({ order_shop }) => order_shop),
  )
}

function needSeason(player: Player) {
  if (!passOf(player).season) refuse('The pass is still locked')
}

/** The battle pass: tasks give points, and points lead to levels with rewards. Each player has seasons of his own. */
export const pass: Feature = {
  login(player) {
    if (passOf(player).season) send(player)
  },

  settle(player) {
    if (!passOf(player).season && isOpen(player, FunctionUnLockType.ActivityPass)) begin(player)
  },

  newDay(player) {
    const { season, end } = passOf(player)
    if (!season) return
    const daily = levels()
      .map(packOf)
      .filter(({ ad_id }) => ad_id)
    sellAnew(
      player,
      daily.map(({ id }) => id),
    )
    if (today(player) <= end) return
    settleSeason(player)
    begin(player)
  },

  quests(player) {
    const { season: round } = passOf(player)
    return round ? [{ ids: questIds(), round }] : []
  },

  sales: [
    {
      goods: ({ id }) => id === row().order_shop,
      check(player) {
        needSeason(player)
        if (passOf(player).bought) refuse('The pass is already bought')
      },
      paid(player) {
        passOf(player).bought = 1
        send(player)
      },
    },
    {
      goods: ({ id }) => id === passPointGoods,
      check(player, _, count) {
        if (!passOf(player).bought) refuse('Only owners of the pass can buy points')
        if (count > 1 || points(player) >= levels().at(-1)!.param)
          refuse('Points are sold one by one, and only below the last level')
      },
    },
    {
      goods: ({ id }) => levels().some(({ order_shop }) => order_shop === id),
      check(player, { id }) {
        needSeason(player)
        const { param } = levels().find(({ order_shop }) => order_shop === id)!
        if (points(player) <= param) refuse(notices.stillLocked)
      },
    },
  ],

  requests: {
    ReqWarToken(player, { slot }) {
      needSeason(player)
      const level = levels().find(level => level.slot === slot) ?? refuse(`No level ${slot}`)
      if (points(player) < level.param) refuse(`Level ${slot} is not reached yet`)
      const rewards = takeStep(passOf(player), level.slot, level)
      if (!rewards.length) refuse(`All rewards of level ${slot} are claimed`)
      send(player)
      give(player, rewards)
    },
  },
}
