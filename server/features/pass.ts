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
/** Row of Mail. */
const seasonLetter = 4101

/** Key of OrderTask, and the first half of those of WarOrder. */
const kind = 1

/** The player's season, counted from 1; 0 before the first one. */
const passOf = part('pass', () => ({
  season: 0,
  /** The midnight at which it is over. */
  end: 0,
  bought: 0,
  /** Levels whose free reward was taken, and those whose paid ones were. */
  free: [] as number[],
  paid: [] as number[],
}))

const row = () => tables.sOrderTaskDataPool.getLine(kind)!
const levels = () => tables.sWarOrderDataPool.getLines()
const packOf = ({ order_shop }: Level) => tables.sShopDataPool.getLine(order_shop)!
const questIds = () => [...new Set([...row().show_task, ...row().task_id])]
const points = (player: Player) => countOf(player, row().exp_id)

/** The season's end comes last: the client opens the pass with it. */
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

/** From today on. */
function begin(player: Player) {
  const pass = passOf(player)
  const end = midnight(player) + seasonDays * daySeconds
  Object.assign(pass, { season: pass.season + 1, end, bought: 0, free: [], paid: [] })
  send(player)
}

/** What he has earned and not fetched comes by mail, also what the points of finished tasks still open. */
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
  if (!passOf(player).season) refuse('There is no pass yet')
}

/** The battle pass: a ladder of levels that tasks lead up to. Each player has his own season. */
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
        if (passOf(player).bought) refuse('The pass is his already')
      },
      paid(player) {
        passOf(player).bought = 1
        send(player)
      },
    },
    {
      goods: ({ id }) => id === passPointGoods,
      check(player, _, count) {
        if (!passOf(player).bought) refuse('Points are for who has the pass')
        if (count > 1 || points(player) >= levels().at(-1)!.param) refuse('No more points are sold')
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
      if (points(player) < level.param) refuse(`Level ${slot} is not reached`)
      const rewards = takeStep(passOf(player), level.slot, level)
      if (!rewards.length) refuse(`Nothing is left of level ${slot}`)
      send(player)
      give(player, rewards)
    },
  },
}
