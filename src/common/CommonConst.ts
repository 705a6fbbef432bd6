/** Counted items that code knows by name: keys of the Item table, and ids of the player's counters. */
export enum ResType {
  GOLD = 1,
  DIAMOND = 2,
  EXP_ROLE = 3,
  /** Pays for a summon. */
  MENPIAO = 4,
  JJC_MENPIAO = 5,
  HUOYU = 6,
  FENGHUANGYU = 7,
  SHUIDISHI = 8,
  FEICUIZHIYE = 9,
  SHIJIANZHENGMING = 10,
  JYZ = 11,
  FAIRYSTONE = 17,
  DRAGONSCALE = 18,
  FAIRYEGG = 19,
  YONGQIZHI = 28,
  WUJINZHIXI = 31,
  MAPFRAGMENT = 51,
  SILVERCOIN = 52,
  TREASURECOIN = 53,
  /** Refreshes one treasure order. */
  TREASURETASKREFRESH = 54,
  /** Refreshes all treasure orders. */
  TREASURETASKSREFRESH = 55,
  GARDENCOIN = 97,
  GARDENPRIME = 98,
  MINECOIN = 99,
  MAX = 101,
  DDJ = 999,
}

/** The class of an item decides which table describes it. */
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

/** Keys of the Unlock table: up to 31 functions, from 101 offers and events. */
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

/** What the go button of an item's source does. */
export enum JumpType {
  OPEN_PANEL = 1,
}

/** Keys of the BasicAttribute table. */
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

/** Rows of the AD table that code knows by name. */
export enum AdType {
  DAILY_FREE_AD = 1,
  LINGDI_AD = 10,
  XIELONG_NUM_AD = 11,
}

/** Text colours of attribute lines. */
export const ATTR_COLOR = { WHITE: '#3F4255', BLACK: '#E6DCBD' } as const

/** Text sizes of attribute lines. */
export enum ATTR_SIZE {
  SIZE16,
  SIZE18,
  SIZE20,
  SIZE22,
  SIZE24,
}

/** Seconds until a window of rewards closes by itself. */
export const PANEL_AUTO_CLOSE_TIME = 3

/** Whether goods in the store show their discount. */
export const SHOW_DISCOUNT_TAGS = false
