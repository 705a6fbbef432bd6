import { FunctionUnLockType } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen, whenOpen } from './unlock'

/** Functions whose gift the player has claimed, by their ids in the `Unlock` table. */
const taken = part('journey', () => ({ ids: [] as number[] }))

const send = (player: Player) => player.send('RespFuncReward', { dealed: taken(player).ids })

/** The functions in the order in which the hero unlocks them. Each has a gift, which can be claimed once it is open. */
export const journey: Feature = {
  login: send,

  requests: whenOpen(FunctionUnLockType.ZRZL, {
    ReqFuncReward(player, { func_id }) {
      const stop = tables.sJourneyDataPool.getLines().find(({ unlock }) => unlock === func_id)
      const { ids } = taken(player)
      if (!stop || stop.staytuned || !isOpen(player, func_id) || ids.includes(func_id))
        refuse(`Function ${func_id} has no gift to claim`)
      ids.push(func_id)
      send(player)
      give(player, stop.reward)
    },
  }),
}
