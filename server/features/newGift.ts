import { FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { boughtCount } from './store'
import { needOpen } from './unlock'

/** In the order in which they are sold. */
const packs = () => tables.sActPlayerBenefitsDataPool.getLines().map(({ shop_id }) => shop_id)

const nextPack = (player: Player) => packs().find(id => !boughtCount(player, id))

/** The client counts these to find the next one: a new pack between others hides those after it until it is bought. */
function send(player: Player) {
  const all = packs()
  const next = nextPack(player)
  player.send('RespNewbieGift', { bought_id: next ? all.slice(0, all.indexOf(next)) : all })
}

/** Packs for new players, one after the other. */
export const newGift: Feature = {
  after: ['unlock', 'store'],
  login: send,

  sales: [
    {
      goods: ({ id }) => packs().includes(id),
      check(player, { id }) {
        needOpen(player, FunctionUnLockType.ACT_NEWPLAYER)
        if (nextPack(player) !== id) refuse(`Pack ${id} is not the next one`)
      },
      paid: send,
    },
  ],
}
