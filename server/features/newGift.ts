import { FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { boughtCount } from './store'
import { needOpen } from './unlock'

/** In the order in which they are sold. */
const packs = () => tables.sActPlayerBenefitsDataPool.getLines().map(({ shop_id }) => shop_id)

const send = (player: Player) =>
  player.send('RespNewbieGift', { bought_id: packs().filter(id => boughtCount(player, id)) })

/** Packs for new players, one after the other. */
export const newGift: Feature = {
  after: ['unlock', 'store'],
  login: send,

  sales: [
    {
      goods: ({ id }) => packs().includes(id),
      check(player, { id }) {
        needOpen(player, FunctionUnLockType.ACT_NEWPLAYER)
        if (packs().find(id => !boughtCount(player, id)) !== id) refuse(`Pack ${id} is not the next one`)
      },
      paid: send,
    },
  ],
}
