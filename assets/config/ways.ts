/**
 * Registers the ways to obtain or do something, and translates their names into ids for other
 * tables. Configuration refers to a way by its key in `all`, while the generated rows carry only
 * the id in front. Ids must therefore stay unique, and they follow neither the order of the list
 * nor the feature numbers: `fairies` is 32 but belongs to feature 21. Several ways may share a
 * panel and differ only in the page, as the four shop entries with pages 0 to 3 do.
 */
type Way = [id: number, name: string, feature: number, module?: string, panel?: string, page?: number]

/**
 * Where things come from and where to do them; the ones without a panel only tell. Code names some by id: 30, 32
 * and 33 are offered after a lost stage, 119 to 121 where a counter is short.
 */
const all = {
  summon: [1, '召唤并出售装备', -1],
  adventure: [2, '冒险关卡', 3, 'MaoXian', 'MaoXianPanel'],
  wildBoss: [3, '野外首领', 4, 'MaoXian', 'MaoXianBossPanel'],
  arena: [4, '竞技场', 5, 'JJC', 'JJCMainPanel'],
  territory: [5, '领地采集', 8, 'LingDi', 'LingDiPanel'],
  treasure: [6, '寻宝', 25, 'Treasure', 'TreasureMainPanel'],
  eggs: [7, '孵化宠物', 21, 'Fairy', 'FairyFudanPanel'],
  shop: [8, '道具商店', 28, 'Store', 'StorePanel', 1],
  diamonds: [9, '钻石商店', 28, 'Store', 'StorePanel', 3],
  legion: [11, '军团', 13, 'JunTuan', 'JunTuanPanel'],
  legionBoss: [12, '讨伐魔龙', 14, 'MoLong', 'MoLongPanel'],
  tower: [13, '无尽之塔', 19, 'Wujin', 'WujinPanel'],
  seal: [14, '封印魔王', 26, 'FYYW', 'FYYWMainPanel'],
  stones: [15, '打开原石', 12, 'YuanShi', 'YuanShiPanel'],
  gems: [16, '宝石镶嵌', 20, 'Gem', 'GemEnterPanel'],
  runes: [17, '符石', 11, 'FuShi', 'FuShiMainPanel'],
  wings: [18, '翅膀', 6, 'Wing', 'WingLevelPanel'],
  fairies: [32, '宠物培养', 21, 'Fairy', 'FairyMainPanel'],
  vip: [20, '特权', 10, 'Vip', 'VipPanel'],
  crossArena: [21, '传奇竞技场', 120, 'LegendaryJJC', 'LegendaryJJCPanel'],
  pass: [22, '战令', 122, 'ActivityPass', 'ActPassPanel'],
  cards: [24, '月卡', 113, 'ActivityDaily', 'ActCardPanel'],
  foreverCard: [4101, '终身卡', 113, 'ActivityDaily', 'ActCardPanel', 1],
  sevenDays: [25, '新服活动', 103, 'ActivityXFHD', 'ActivityXFHDPanel'],
  knight: [26, '骑士称号', 27, 'ActKnight', 'ActKnightPanel'],
  farmers: [27, '雇佣农夫', 8, 'LingDi', 'LingDiWorkerPanel'],
  gemShop: [29, '宝石商店', 20, 'Gem', 'GemShopPanel'],
  servitors: [30, '精灵', 15, 'ShiMo', 'ShiMoPanel'],
  hero: [31, '角色', -1, 'Role', 'RoleDetailPanel'],
  circle: [33, '魔法阵升级', 16, 'MoFaZhen', 'MoFaZhenLevelUpPanel'],
  mine: [34, '精灵矿场', 117, 'ActShimo', 'ActShimoMainPanel'],
  mineTasks: [4501, '矿场任务', 117, 'ActShimo', 'ActShimoMainPanel', 1],
  minePacks: [4502, '矿场礼包', 117, 'ActShimo', 'ActShimoMainPanel', 2],
  garden: [35, '宠物花园', 118, 'FairyAct', 'FairyActPanel'],
  dig: [36, '勇者挖宝', 119, 'ActDig', 'ActDigPanel'],
  loop: [38, '限时庆典', 116, 'ActivityCircle', 'ActCirclePanel'],
  treasureShop: [39, '寻宝商店', 25, 'Treasure', 'TreasureStorePanel', 1],
  treasureCard: [40, '寻宝特权', 25, 'Treasure', 'TreasureCardPanel', 1],
  treasureHouse: [41, '宝库', 25, 'Treasure', 'TreasureLibPanel'],
  sealShop: [42, '封印商店', 26, 'FYYW', 'FYYWStorePanel'],
  towerShop: [43, '无尽商店', 19, 'Wujin', 'WujinStorePanel'],
  share: [44, '分享有礼', -1, 'FaceBook', 'FaceBookPanel'],
  mail: [45, '邮件', -1, 'Mail', 'MailPanel'],
  regrowth: [46, '随时间恢复', -1],
  release: [47, '放逐精灵', -1],
  releaseFairy: [48, '放生宠物', -1],
  events: [49, '限时活动', -1],
  quests: [50, '主线任务', -1],
  labor: [51, '宠物打工', 21, 'Fairy', 'FairyLaborPanel'],
  stageQuests: [52, '关卡奖励', 3, 'Task', 'TaskPanel'],
  newGift: [119, '新手礼包', 102, 'ActivityDaily', 'ActNewGiftPanel'],
  gold: [120, '金币商店', 28, 'Store', 'StorePanel', 2],
  vouchers: [121, '每日商店', 28, 'Store', 'StorePanel', 0],
} satisfies Record<string, Way>

/**
 * The wider type allows lookups by any string, at the price of losing the exact keys. An unknown
 * key gives undefined at run time.
 */
export const ways: Record<string, Way> = all
/**
 * This works because `all` is checked with `satisfies` instead of being annotated: its literal
 * keys survive, so a misspelled name in a table is a compile error.
 */
export type WayName = keyof typeof all

/**
 * Keeps the order of the names and returns a list even for a single one: from('knight') gives
 * [26], and no names give an empty list. Callers that need a bare id take the first element.
 */
export const from = (...names: WayName[]) => names.map(name => all[name][0])
