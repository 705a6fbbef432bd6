import { FunctionUnLockType, fundGoods, notices } from '../../src/tables'
import type { GoalName } from '../../src/tables/goals'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { takeStep } from '../steps'
import { tables } from '../tables'
import { isOpen, needOpen, whenOpen } from './unlock'

/** The goal that the steps of each fund depend on. Fund types count from 1. */
const goals: GoalName[] = ['level', 'circleLevel', 'towerFloor']
const tower = 3
const gate = FunctionUnLockType.ACT_FUND

/** For each fund: whether it was bought, and the steps whose free and paid rewards were claimed. */
const state = part('funds', () => ({
  isTold: false,
  funds: goals.map(() => ({ bought: 0, free: [] as number[], paid: [] as number[] })),
}))

function send(player: Player) {
  const data = state(player).funds.map(({ bought, free, paid }, index) => ({
    typ: index + 1,
    rmb_recharged: bought,
    free_dealed: free,
    rmb_dealed: paid,
  }))
  player.send('RespActFund', { data })
}

/** Funds without an end date. Each step has a gift for everybody, and a better one for players who bought the fund. */
export const funds: Feature = {
  login(player) {
    if (isOpen(player, gate)) send(player)
  },

  settle(player) {
    if (state(player).isTold || !isOpen(player, gate)) return
    state(player).isTold = true
    send(player)
  },

  sales: [
    {
      goods: ({ id }) => fundGoods.includes(id),
      check(player, { id }) {
        needOpen(player, gate)
        if (id === fundGoods[tower - 1] && !isOpen(player, FunctionUnLockType.ENDLESS))
          refuse(notices.stillLocked)
      },
      paid(player, { id }) {
        state(player).funds[fundGoods.indexOf(id)]!.bought = 1
        send(player)
      },
    },
  ],

  requests: whenOpen(gate, {
    ReqActFund(player, { typ, slot }) {
      const step = tables.sActFundDataPool.getLines().find(row => row.fund_type === typ && row.slot === slot)
      if (!step) refuse(`Fund ${typ} has no step ${slot}`)
      if ((reached[goals[typ - 1]!]?.(player, 0) ?? 0) < step.param) refuse(`Step ${slot} is not reached yet`)
      const rewards = takeStep(state(player).funds[typ - 1]!, slot, step)
      if (!rewards.length) refuse(`All rewards of step ${slot} are claimed`)
      send(player)
      give(player, rewards)
    },
  }),
}
