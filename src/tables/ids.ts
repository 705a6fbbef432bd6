import type { MyItemData } from './cells'

/** Counted items: keys of the `Item` table. */
export enum ResType {
  GOLD = 1,
  DIAMOND = 2,
  EXP_ROLE = 3,
  /** Price of a summon. */
  MENPIAO = 4,
  JJC_MENPIAO = 5,
  HUOYU = 6,
  FENGHUANGYU = 7,
  SHUIDISHI = 8,
  SHIJIANZHENGMING = 10,
  JYZ = 11,
  SERVITORHEART = 12,
  STARCANDY = 13,
  HONEYCAKE = 14,
  FEAST = 15,
  HOURGLASS = 16,
  FAIRYSTONE = 17,
  DRAGONSCALE = 18,
  FAIRYEGG = 19,
  STONEFIRE = 20,
  STONESEA = 21,
  STONEWIND = 22,
  STONELIGHT = 23,
  STONENIGHT = 24,
  GEMDUST = 25,
  GEMESSENCE = 26,
  GEMSHARD = 27,
  YONGQIZHI = 28,
  THUNDERCHARM = 29,
  NAMECARD = 30,
  WUJINZHIXI = 31,
  PASSPOINT = 33,
  MINERHORN = 35,
  FORESTKEY = 36,
  SUMMONS = 37,
  MAPFRAGMENT = 51,
  SILVERCOIN = 52,
  TREASURECOIN = 53,
  /** Refreshes one treasure order. */
  TREASURETASKREFRESH = 54,
  /** Refreshes all treasure orders. */
  TREASURETASKSREFRESH = 55,
  CRAFTHAMMER = 56,
  GARDENCOIN = 97,
  GARDENPRIME = 98,
  MINECOIN = 99,
  MAX = 101,
  BONECOIN = 102,
  DDJ = 999,
}

/** The class of an item, which decides in which table the item is. */
export enum ItemClazz {
  /** The only class that is counted by id. */
  PROB = 1,
  BATTLE_RES = 3,
  FUSHI = 4,
  TITLE = 5,
  SHIZHUANG = 6,
  TOUXIANGKUANG = 7,
  FAIRY = 8,
  EQUIP = 9,
  SHIMO = 10,
  GEM = 11,
  GEM_TUZHI = 12,
  LIBAO = 13,
  DETECTOR = 14,
  ZHUNSHUSHIMO = 15,
  WING = 16,
  MAX = 17,
}

/** An amount of a counted item. */
export const counted = (itemid: number, count: number): MyItemData => ({
  itemclazz: ItemClazz.PROB,
  itemid,
  count,
})

/** Equipment slots. */
export enum EquipType {
  WUQI = 1,
  CLOTH,
  MAOZI,
  SHOES,
  NECKLACE,
  BRACELET,
  RING,
  BELT,
  SHIELD,
  HUWAN,
  SHOUTAO,
  HUJIAN,
  /** One past the last slot. */
  MAX,
}

/** Keys of the `Unlock` table: functions up to 31, offers and events from 101. */
export enum FunctionUnLockType {
  GUANQIA = 1,
  GUOSHI = 2,
  MAOXIAN = 3,
  YEWAI = 4,
  JJC = 5,
  WING = 6,
  AUTOBATTLE = 7,
  LINGDI = 8,
  KUAFU = 9,
  VIP = 10,
  FUSHI = 11,
  YUANSHI = 12,
  JUNTUAN = 13,
  XIELONG = 14,
  SHIMO = 15,
  MOFAZHEN = 16,
  AUTOZHAOHUAN = 17,
  ZHUCHENG = 18,
  ENDLESS = 19,
  BAOSHI = 20,
  FAIRY = 21,
  CHALLENGE = 22,
  FIELD = 23,
  CHAT = 24,
  TREASURE = 25,
  FYYW = 26,
  KNIGHT_TITLE = 27,
  SHOP = 28,
  WINGFULING = 29,
  RENAME = 30,
  LINGDI_LUEDUO = 31,
  ACT_DAILY = 101,
  ACT_NEWPLAYER = 102,
  ACT_SEVEN = 103,
  ACT_DISCOUNT = 104,
  ACT_RECHARGE = 105,
  ACT_TARGET = 106,
  ACT_LIMIT = 107,
  ACT_DAILY_GIFT = 108,
  ACT_TODAY_RECHARGE = 109,
  ACT_FUND = 110,
  ACT_CARD = 113,
  ACT_LIMIT_GIFT = 114,
  ACT_SECT = 115,
  ACT_CIRCLE = 116,
  ACT_SHIMO = 117,
  ACT_FAIRY = 118,
  ACT_DIG = 119,
  LegendaryJJC = 120,
  ActivityPass = 122,
  SHIMOGIFT = 124,
  ACT_FUND_LIMIT = 125,
  ZRZL = 126,
  ZRKEY = 127,
  DAYS_RECHARGE = 128,
  MINISGIN = 129,
  LINGDIGUAJI = 130,
  FOREST_BOX = 131,
  MXTJ_HIGH = 132,
}

/** `shop_type` of goods: the place where they are sold. */
export enum StoreType {
  /** In no store, but in a window of their own. */
  TEST = 0,
  /** Pages of the store. */
  MEIRI = 1,
  DAOJU = 2,
  JINBI = 3,
  ZUANSHI = 4,
  WUJIN = 5,
  BAOSHI = 6,
  BAOSHITUZHI = 7,
  DETECTOR = 8,
  SILVER = 9,
  FYYW = 10,
}

/** A row of `Territory` that appears only once, on the first place of a new land. */
export const wildBerries = 1

/** Bonuses of VIP levels: kinds in `addition` of the `Vip` table. All but the last one are in percent. */
export const VipBonus = {
  /** More gold for sold pieces. */
  soldGold: 1,
  /** Less time for the circle's next level. */
  circleTime: 2,
  /** Less time for gathering in the territory. */
  gatheringTime: 3,
  /** More of what fairies earn. */
  fairyWages: 4,
  /** Epic treasures are found more often. */
  epicTreasure: 5,
  /** More attempts in the tower. */
  towerRetries: 6,
} as const

/** Action of the button beside an item's source. */
export enum JumpType {
  OPEN_PANEL = 1,
}

/** Keys of the `BasicAttribute` table. */
export enum UnitAttrType {
  MIN,
  HP,
  ATK,
  DEF,
  SPEED,
  AP,
  XIXUE,
  MISS,
  CRIT,
  LIANJI,
  FANJI,
  JIYUN,
  HUSHI_XIXUE,
  HUSHI_MISS,
  HUSHI_CRIT,
  HUSHI_LIANJI,
  HUSHI_FANJI,
  HUSHI_JIYUN,
  ZHENYA,
  DIYU,
  QILING,
  HANWEI,
  ADD_HP,
  ADD_ATK,
  ADD_DEF,
  ADD_SPEED,
  ADD_CRIT,
  RAPID,
  MUDDY,
  LIANJI_DAMAGE,
  FANJI_DAMAGE,
  JIYUN_DAMAGE,
  DEC_BAOJI_DAMAGE,
  DEC_LIANJI_DAMAGE,
  DEC_FANJI_DAMAGE,
  DEC_JIYUN_DAMAGE,
  ADD_PVP_DAMAGE,
  DEC_PVP_DAMAGE,
  /** One past the last attribute. */
  MAX,
}

/** Kinds of fights: `battle_type` of the `BattleId` table. */
export enum FightType {
  PVE = 1,
  BOSS,
  JJC,
  LINGDI,
  XIELONG,
  ENDLESS,
  XIELONGJUJI,
  FENGYINYAOWANG,
  DIGBOSS,
  MAOXIAN_HIGH,
}

/** Rows of the `AD` table that code refers to. */
export enum AdType {
  DAILY_FREE_AD = 1,
  MOFAZHEN_SPEED = 3,
  TREASURE_LIB_SPEED = 4,
  LINGDI_REFRESH = 5,
  FAIRY_LABOR = 6,
  SHIMO_REFRESH = 7,
  FAIRY_EGG_REFRESH = 8,
  TREASURE_AUTO = 9,
  LINGDI_AD = 10,
  XIELONG_NUM_AD = 11,
}

/** Monthly and permanent cards: rows of the `ActMonthlyCard` table. */
export enum CardType {
  MONTH = 1,
  FOREVER,
  TREASURE,
}

/** Items whose shortage triggers an offer: rows of the `ActTimelyGift` table. */
export enum Shortage {
  STAR_SAND = 19,
  DROP_STONES = 21,
  FAIRY_BELLS = 23,
  GEM_DUST = 24,
  RAW_STONES = 26,
  FEATHERS = 27,
  SILVER = 28,
  TREASURE_COINS = 29,
}

/** Content of a place in the seal trial. */
export enum FYYWEvent {
  SlotEventMonster,
  SlotEventEmpty,
  SlotEventRandomBox,
  SlotEventGuess,
  SlotEventStore,
  SlotEventQuestion,
}
