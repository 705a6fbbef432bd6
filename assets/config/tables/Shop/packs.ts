import { money } from '../../prices'
import type { Items } from '../../quests'

/** Goods for money that screens offer by their id. */
const pack = (name: string, yuan: number, limit: number, goods: Items) => ({
  name,
  goods,
  ...money(yuan),
  limit,
  shop_type: 0,
  voucher: 1,
})

const packs: Record<number, ReturnType<typeof pack>> = {
  2201: pack('农夫补给包', 12, 1, [[1, 11, 30], [1, 2, 120], [1, 1, 50000]]),
  2202: pack('丰收补给包', 45, 1, [[1, 11, 120], [1, 2, 450], [1, 4, 300]]),
  2203: pack('领主补给包', 98, 1, [[1, 11, 300], [1, 2, 980], [1, 4, 800]]),

  2301: pack('寻宝入门包', 12, 1, [[1, 51, 60], [1, 53, 200], [1, 2, 120]]),
  2302: pack('寻宝行家包', 45, 1, [[1, 51, 200], [1, 56, 30], [1, 2, 450]]),
  2303: pack('寻宝大师包', 98, 1, [[1, 51, 500], [1, 56, 80], [1, 2, 980]]),

  2401: pack('精灵馈赠礼包', 6, 1, [[1, 12, 20], [1, 14, 20], [1, 2, 60]]),
}

export default {
  /** Levels of the battle pass, for diamonds. */
  2011: { name: '战令等级', goods: [[1, 33, 300]], price: [[1, 2, 300]], shop_type: 0 },

  ...Object.fromEntries(Object.entries(packs).map(([id, row]) => [id, { ...row, product_id: `pack_${id}` }])),
}
