import { FunctionUnLockType } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen, whenOpen } from './unlock'

/** Features that have given their gift, by the ids that open them. */
const taken = part('journey', () => ({ ids: [] as number[] }))

const send = (player: Player) => player.send('RespFuncReward', { dealed: taken(player).ids })

/** The features in the order in which the hero meets them, each with a gift once it is open. */
export const journey: Feature = {
  login: send,

  requests: whenOpen(FunctionUnLockType.ZRZL, {
    ReqFuncReward(player, { func_id }) {
      const stop = tables.sJourneyDataPool.getLines().find(({ unlock }) => unlock === func_id)
      const { ids } = taken(player)
      if (!stop || stop.staytuned || !isOpen(player, func_id) || ids.includes(func_id))
        refuse(`Function ${func_id} has no gift now`)
      ids.push(func_id)
      send(player)
      give(player, stop.reward)
    },
  }),
}
