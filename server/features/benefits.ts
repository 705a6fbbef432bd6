import { configItem, FunctionUnLockType as Gate } from '../../src/tables'
import { midnight, today, weekSeconds } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { sellAnew } from './store'
import { isOpen, needOpen } from './unlock'

/** Days with a payment are counted for two weeks, then the next group of rewards begins. */
const cycle = 2 * weekSeconds

/** The current group of rewards, and the midnight at which it began. Both are 0 before the first one. */
const daysOf = part('benefits', () => ({ start: 0, group: 0, freeGift: 0 }))

const groups = () => Math.max(...tables.sAccRechargeDataPool.getLines().map(({ key_type }) => key_type))

const tasksOf = (group: number) =>
  tables.sAccRechargeDataPool
    .getLines()
    .filter(({ key_type }) => key_type === group)
    .map(({ task }) => task)

const dailyPacks = () => tables.sActDailyGiftDataPool.getLines().map(({ shop_id }) => shop_id)

function send(player: Player) {
  const { group, freeGift } = daysOf(player)
  if (group) player.send('RespPayRewardAcc', { group, daily_reward: freeGift })
}

/** Daily packs, rewards for today's payments, and rewards for the number of days with a payment. */
export const benefits: Feature = {
  login: send,

  settle(player) {
    const days = daysOf(player)
    if (days.group || !isOpen(player, Gate.DAYS_RECHARGE)) return
    Object.assign(days, { start: midnight(player), group: 1 })
    send(player)
  },

  newDay(player) {
    sellAnew(player, dailyPacks())
    const days = daysOf(player)
    if (!days.group) return
    const ended = Math.floor((midnight(player) - days.start) / cycle)
    days.start += ended * cycle
    days.group = ((days.group - 1 + ended) % groups()) + 1
    days.freeGift = 0
    send(player)
  },

  quests(player) {
    const { start, group } = daysOf(player)
    const paidToday = tables.sActRechargeTodayDataPool.getLines().map(({ task_id }) => task_id)
    return [
      { ids: isOpen(player, Gate.ACT_TODAY_RECHARGE) ? paidToday : [], round: today(player) },
      { ids: tasksOf(group), round: start },
    ]
  },

  sales: [
    {
      goods: ({ id }) => dailyPacks().includes(id),
      check: player => needOpen(player, Gate.ACT_DAILY_GIFT),
    },
  ],

  requests: {
    ReqPayRewardAccDaily(player) {
      const days = daysOf(player)
      if (!days.group || days.freeGift) refuse('No free gift is left today')
      days.freeGift = 1
      send(player)
      give(player, [configItem('rechargeGift')])
    },
  },
}
