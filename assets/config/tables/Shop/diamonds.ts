import { money } from '../../prices'

/** The diamond shop. 105 is cheaper while unbought, 107 shows to those who have paid before, 108 and 109 give double the first time. */
const bags: Record<number, [yuan: number, diamonds: number]> = {
  101: [6, 60],
  102: [30, 320],
  103: [68, 750],
  104: [98, 1100],
  105: [128, 1500],
  106: [198, 2400],
  107: [248, 3050],
  108: [328, 4000],
  109: [648, 8200],
}

export default Object.fromEntries(
  Object.entries(bags).map(([id, [yuan, diamonds]]) => [
    id,
    {
      name: `${diamonds}钻石`,
      goods: [[1, 2, diamonds]],
      ...money(yuan),
      shop_type: 4,
      product_id: `diamond_${id}`,
    },
  ]),
)
