/*
 * Turns the timely gifts into rows that keep their own ids. Object keys are strings, so an id
 * becomes a number again before `timelyShop` gets it.
 */
import { money } from '../prices'
import { timelyGifts, timelyShop } from '../timelyGifts'

export default Object.fromEntries(
  Object.entries(timelyGifts).map(([id, [name, pic, yuan, price]]) => [
    id,
    // 3.3 means 3.3折, a third of the old price.
    {
      name,
      pic,
      price,
      price_us: money(price).price_us,
      show_discount: Math.round((yuan / price) * 100) / 10,
      shop_id: timelyShop(Number(id)),
    },
  ]),
)
