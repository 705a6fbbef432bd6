import { type Pack, pack, one } from './goods'
import { money } from './prices'
import type { Items } from './quests'

interface Gift {
  /** Id of the `Shop` row. */
  id: number
  name: string
  /** Price in yuan; 0 is free. */
  yuan: number
  contents: Pack
  /** Something that isn't counted, such as a fairy. It is shown first. */
  special?: Items
  limit?: number
  /** The ad that gives it instead of a payment. */
  ad?: number
  /** A different background for the row, from 1. */
  look?: number
}

const gift = (id: number, name: string, yuan: number, contents: Pack, more: Partial<Gift> = {}): Gift => ({
  id,
  name,
  yuan,
  contents,
  ...more,
})

/**
 * Packs that can be bought once or a few times, in display order. A pack contains three to six times as much as the
 * diamonds for the same money. Purchases are saved by id, so a new pack needs an unused one, wherever it is in the
 * list.
 */
const lists = {
  /** Sold one after the other, each with something to show off. Players who run out of gold are sent here first. */
  newPlayer: [
    gift(1401, '见面礼', 1, { gold: 30000, starSand: 60 }, { special: one({ servitor: 4 }) }),
    gift(1402, '樱花礼包', 6, { gold: 60000, starSand: 160 }, { special: one({ fashion: 103 }) }),
    gift(1403, '伙伴礼包', 12, { gold: 120000, fairyBell: 30 }, { special: one({ fairy: 10 }) }),
    gift(1404, '羽翼礼包', 18, { gold: 150000, phoenixFeather: 45 }, { special: one({ wing: 3 }) }),
    gift(1405, '精灵礼包', 30, { gold: 200000, honeyCake: 40 }, { special: one({ servitor: 12 }) }),
    gift(1406, '宝石礼包', 45, { gold: 300000, gemEssence: 45 }, { special: one({ drawing: 5 }) }),
    gift(1407, '符石礼包', 68, { gold: 500000, starSand: 1500 }, { special: one({ rune: 9 }) }),
    gift(1408, '圣兽礼包', 98, { gold: 800000, fairyStone: 2300 }, { special: one({ fairy: 16 }) }),
  ],

  daily: [
    gift(1301, '每日补给', 0, { starSand: 20, gold: 5000 }, { limit: 3, ad: 3601 }),
    gift(1302, '每日星砂', 1, { starSand: 60, diamond: 10 }, { look: 1 }),
    gift(1303, '每日加速', 3, { hourglass: 12, diamond: 30 }, { look: 1 }),
    gift(1304, '每日培养', 6, { honeyCake: 6, fairyStone: 60, diamond: 60 }, { look: 2 }),
    gift(1305, '每日珍藏', 12, { summons: 2, phoenixFeather: 8, diamond: 120 }, { look: 3 }),
  ],

  /** The two pages of packs in the window for new servers. */
  newServer: [
    gift(1501, '召唤特惠', 6, { starSand: 200, gold: 30000 }, { limit: 3 }),
    gift(1502, '加速特惠', 12, { hourglass: 60, diamond: 120 }, { limit: 3 }),
    gift(1503, '精灵特惠', 18, { honeyCake: 20, servitorHeart: 8 }, { limit: 2, look: 2 }),
    gift(1504, '宠物特惠', 30, { fairyBell: 50, fairyStone: 500, diamond: 300 }, { limit: 2, look: 2 }),
    gift(1505, '领主特惠', 68, { summons: 10, starSand: 1000, diamond: 680, voucher: 6 }, { look: 3 }),
  ],
  luxury: [
    gift(1511, '羽翼珍藏', 30, { phoenixFeather: 60, fireFeather: 400 }, { limit: 2 }),
    gift(1512, '培育珍藏', 45, { honeyCake: 60, fairyStone: 900, diamond: 450 }, { limit: 2 }),
    gift(1513, '宝石珍藏', 68, { gemEssence: 60, gemShard: 300 }, { limit: 2, look: 2 }),
    gift(1514, '寻宝珍藏', 98, { mapPiece: 500, treasureCoin: 1200, craftHammer: 60 }, { look: 2 }),
    gift(1515, '星环珍藏', 198, { summons: 30, diamond: 3000, voucher: 18 }, { special: one({ rareServitor: 3 }), look: 3 }),
  ],

  mine: [
    gift(1701, '矿工早餐', 0, { minerFood: 2 }),
    gift(1702, '矿工便当', 6, { minerFood: 4, diamond: 60 }, { limit: 5 }),
    gift(1703, '矿工大餐', 18, { minerFood: 10, minerHorn: 10, diamond: 180 }, { limit: 5, look: 2 }),
    gift(1704, '星矿货箱', 68, { starOre: 2000, minerHorn: 50, diamond: 680 }, { limit: 3, look: 3 }),
  ],
  garden: [
    gift(1801, '花园晨露', 0, { gardenTicket: 1 }),
    gift(1802, '花匠手套', 6, { gardenTicket: 2, diamond: 60 }, { limit: 5 }),
    gift(1803, '花匠工具箱', 18, { gardenTicket: 6, fairyStone: 200, diamond: 180 }, { limit: 5, look: 2 }),
    gift(1804, '花园丰收', 68, { gardenTicket: 25, dragonScale: 150, diamond: 680 }, { limit: 3, look: 3 }),
  ],
  dig: [
    gift(1901, '勇者鼓励', 0, { courage: 100 }),
    gift(1902, '勇者干粮', 6, { courage: 300, diamond: 60 }, { limit: 5 }),
    gift(1903, '勇者行囊', 18, { courage: 600, boneCoin: 10, diamond: 180 }, { limit: 5, look: 2 }),
    gift(1904, '勇者宝箱', 68, { courage: 2500, boneCoin: 40, diamond: 680 }, { limit: 3, look: 3 }),
  ],

  loopStones: [
    gift(2501, '原石小礼包', 6, { stoneFire: 15, stoneSea: 15, diamond: 60 }, { limit: 3 }),
    gift(2502, '原石大礼包', 30, { stoneLight: 40, stoneNight: 40, diamond: 300 }, { limit: 3, look: 2 }),
  ],
  loopFairies: [
    gift(2511, '宠物小礼包', 6, { fairyBell: 20, diamond: 60 }, { limit: 3 }),
    gift(2512, '宠物大礼包', 30, { fairyBell: 80, fairyStone: 400, diamond: 300 }, { limit: 3, look: 2 }),
  ],
  loopTreasure: [
    gift(2521, '寻宝小礼包', 6, { mapPiece: 50, diamond: 60 }, { limit: 3 }),
    gift(2522, '寻宝大礼包', 30, { mapPiece: 200, craftHammer: 20, diamond: 300 }, { limit: 3, look: 2 }),
  ],
  loopGems: [
    gift(2531, '宝石小礼包', 6, { gemDust: 300, diamond: 60 }, { limit: 3 }),
    gift(2532, '宝石大礼包', 30, { gemShard: 150, gemEssence: 20, diamond: 300 }, { limit: 3, look: 2 }),
  ],
} satisfies Record<string, Gift[]>

/** `shop_type` of packs that appear in no store, only in their own window. */
export const noStore = 0

/** The `Shop` row of a pack. */
export function goodsOf({ id, name, yuan, contents, special = [], limit = 1, ad = 0, look = 0 }: Gift) {
  return {
    name,
    goods: [...special, ...pack(contents)],
    ...money(yuan),
    limit,
    ad_id: ad,
    shop_type: noStore,
    voucher: yuan ? 1 : 0,
    descbg: look,
    product_id: yuan ? `gift_${id}` : '',
  }
}

export const allGifts: Gift[] = Object.values(lists).flat()
export const giftIds = (list: keyof typeof lists) => lists[list].map(({ id }) => id)
