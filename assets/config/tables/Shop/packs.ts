/*
 * Shop rows for packs sold for money, plus a battle pass level sold for diamonds. `bundle` fills
 * in the fields that the packs share, and the export adds the product id, which is known only from
 * the key.
 */
import { pack } from '../../goods'
import { money } from '../../prices'
import type { Items } from '../../quests'

/** Packs for money. Screens refer to them by id. */
const bundle = (name: string, yuan: number, limit: number, goods: Items) => ({
  name,
  goods,
  ...money(yuan),
  limit,
  shop_type: 0,
  voucher: 1,
})

const packs: Record<number, ReturnType<typeof bundle>> = {
  2201: bundle('农夫补给包', 12, 1, pack({ goldLeaf: 30, diamond: 120, gold: 50000 })),
  2202: bundle('丰收补给包', 45, 1, pack({ goldLeaf: 120, diamond: 450, starSand: 300 })),
  2203: bundle('领主补给包', 98, 1, pack({ goldLeaf: 300, diamond: 980, starSand: 800 })),

  2301: bundle('寻宝入门包', 12, 1, pack({ mapPiece: 60, treasureCoin: 200, diamond: 120 })),
  2302: bundle('寻宝行家包', 45, 1, pack({ mapPiece: 200, craftHammer: 30, diamond: 450 })),
  2303: bundle('寻宝大师包', 98, 1, pack({ mapPiece: 500, craftHammer: 80, diamond: 980 })),

  2401: bundle('精灵馈赠礼包', 6, 1, pack({ servitorHeart: 20, honeyCake: 20, diamond: 60 })),
}

/**
 * Pack 2201 gets the product id `pack_2201`, so changing a key also changes the product that is
 * paid for. Row 2011 has a diamond price and no product id.
 */
export default {
  /** A level of the battle pass, sold for diamonds. */
  2011: { name: '战令等级', goods: pack({ passPoint: 300 }), price: pack({ diamond: 300 }), shop_type: 0 },

  ...Object.fromEntries(Object.entries(packs).map(([id, row]) => [id, { ...row, product_id: `pack_${id}` }])),
}
