import { pack } from '../../goods'
import { money } from '../../prices'

/** The diamond shop. The first purchase of 105 is cheaper. More diamonds have a picture with a larger heap. */
const bags: Record<number, [yuan: number, diamonds: number, heap: number]> = {
  101: [6, 60, 1],
  102: [30, 320, 2],
  103: [68, 750, 3],
  104: [98, 1100, 4],
  105: [128, 1500, 5],
  106: [198, 2400, 6],
  107: [328, 4000, 7],
  108: [648, 8200, 8],
  109: [648, 8800, 9],
}

export default Object.fromEntries(
  Object.entries(bags).map(([id, [yuan, diamonds, heap]]) => [
    id,
    {
      name: `${diamonds}钻石`,
      icon: `diamond${heap}`,
      goods: pack({ diamond: diamonds }),
      ...money(yuan),
      shop_type: 4,
      product_id: `diamond_${id}`,
    },
  ]),
)
