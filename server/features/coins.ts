import type { Feature } from '../feature'
import { allCounts, give } from '../items'
import { within } from '../refusal'

/** `op` for `give`: the client shows the items in a window that closes by itself. */
const closesItself = 50

export const coins: Feature = {
  after: ['clientData'],
  login: player => player.send('RespCoin', { coins: allCounts(player) }),

  commands: {
    'item class id n'(player, clazz, id, count) {
      const item = {
        itemclazz: within(clazz!, 1, 99),
        itemid: within(id!, 1, 2 ** 31),
        count: within(count!, 1, 2 ** 31),
      }
      give(player, [item], closesItself)
    },
  },
}
