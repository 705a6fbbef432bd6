import { FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { boughtCount } from './store'
import { needOpen } from './unlock'

/** Keys of the packs' `Shop` rows, in the order of sale. */
const packs = () => tables.sActPlayerBenefitsDataPool.getLines().map(({ shop_id }) => shop_id)

const nextPack = (player: Player) => packs().find(id => !boughtCount(player, id))

/**
 * The client takes the length of `bought_id` as the number of the next pack. So the list ends before the first pack
 * that the player hasn't bought, even if he has later ones.
 */
function send(player: Player) {
  const all = packs()
  const next = nextPack(player)
  player.send('RespNewbieGift', { bought_id: next ? all.slice(0, all.indexOf(next)) : all })
}

/** Packs for new players. Each is for sale once the one before it is bought. */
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
