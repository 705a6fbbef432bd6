import { FunctionUnLockType, limitFundGoods, notices } from '../../src/tables'
import { daySeconds, midnight, weekSeconds } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { sendMail } from './mail'
import { isOpen } from './unlock'

/** Number of different funds, which take turns. Each runs for a week, followed by a week without one. */
const issues = 3
/** Row of Mail. */
const lastDays = 4102

/** The current fund (0 before the first one), and the midnight at which it began. */
const fundOf = part('limitFund', () => ({ issue: 0, start: 0, bought: 0, taken: 0 }))

const age = (player: Player) => midnight(player) - fundOf(player).start
const isRunning = (player: Player) => !!fundOf(player).issue && age(player) < weekSeconds

/** The client counts a day only when its first second has passed, so `start_time` is a second before midnight. */
function send(player: Player) {
  const { issue, start, bought, taken } = fundOf(player)
  player.send('RespTimeLimitFund', { start_time: start - 1, bought, dealed_day: taken, round: issue })
}

function begin(player: Player) {
  const fund = fundOf(player)
  Object.assign(fund, { issue: (fund.issue % issues) + 1, start: midnight(player), bought: 0, taken: 0 })
}

const rewardsOf = (issue: number) =>
  tables.sActTimelyFundDataPool.getLines().filter(({ fund_issue }) => fund_issue === issue)

/** Sends the unclaimed days of a bought fund by mail. */
function close(player: Player) {
  const fund = fundOf(player)
  const left = fund.bought ? rewardsOf(fund.issue).slice(fund.taken) : []
  if (!left.length) return
  fund.taken += left.length
  sendMail(player, { template: lastDays, items: left.flatMap(({ reward }) => reward) })
}

/** A fund that is bought once and pays for seven days. */
export const limitFund: Feature = {
  login(player) {
    if (fundOf(player).issue) send(player)
  },

  settle(player) {
    if (fundOf(player).issue || !isOpen(player, FunctionUnLockType.ACT_FUND_LIMIT)) return
    begin(player)
    send(player)
  },

  newDay(player) {
    if (!fundOf(player).issue) return
    if (!isRunning(player)) close(player)
    if (age(player) >= 2 * weekSeconds) begin(player)
    send(player)
  },

  sales: [
    {
      goods: ({ id }) => id === limitFundGoods,
      check(player) {
        if (!isRunning(player)) refuse(notices.eventEnded)
        if (fundOf(player).bought) refuse('The player already owns this fund')
      },
      paid(player) {
        fundOf(player).bought = 1
        send(player)
      },
    },
  ],

  requests: {
    /** Pays all unclaimed days up to today. */
    ReqTimeLimitFund(player) {
      const fund = fundOf(player)
      if (!isRunning(player)) refuse(notices.eventEnded)
      if (!fund.bought) refuse('The player has not bought this fund')
      const come = 1 + Math.floor(age(player) / daySeconds)
      const days = rewardsOf(fund.issue).slice(fund.taken, come)
      if (!days.length) refuse('All days up to today have been paid')
      fund.taken += days.length
      send(player)
      give(
        player,
        days.flatMap(({ reward }) => reward),
      )
    },
  },
}
