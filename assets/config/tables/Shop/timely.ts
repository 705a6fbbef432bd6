/*
 * Makes one shop row per timely gift, keyed and identified by timelyShop's number, with `limit` 0
 * throughout.
 */
import { goodsOf } from '../../gifts'
import { timelyGifts, timelyShop } from '../../timelyGifts'

export default Object.fromEntries(
  Object.entries(timelyGifts).map(([gift, [name, , yuan, , contents]]) => {
    const id = timelyShop(Number(gift))
    return [id, goodsOf({ id, name, yuan, contents, limit: 0 })]
  }),
)
