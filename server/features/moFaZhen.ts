import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { within } from '../refusal'
import { tables } from '../tables'
import { TimedLevel } from '../timedLevel'
import { reached } from './quest'

/** The summoning circle. */
export const circleOf = part('circle', () => ({ level: 1, exp: 0, until: 0 }))

const rowOf = (level: number) => tables.sServitorMagicCircleDataPool.getLine(level)

function send(player: Player) {
  const { level, exp, until } = circleOf(player)
  player.send('RespSummonGate', { level, exp, next_exp_time: until })
}

export const circleLevel = new TimedLevel({ state: circleOf, row: rowOf, send })

reached.circleLevel = player => circleOf(player).level

export const moFaZhen: Feature = {
  login: send,

  nextAt: player => circleLevel.nextAt(player),
  due: player => circleLevel.due(player),

  requests: {
    ReqSummonGateUpgrade: player => circleLevel.raise(player),
    ReqSummonGateUpgradeSpeed: (player, { item, num }) => circleLevel.speedUp(player, item, num),
  },

  commands: {
    'circle level'(player, level) {
      const highest = tables.sServitorMagicCircleDataPool.getLines().length
      Object.assign(circleOf(player), { level: within(level!, 1, highest), exp: 0, until: 0 })
      send(player)
    },
  },
}
