import { MyDataHelper, type MyItemData } from './cells'
import { StaticDataManager } from './StaticDataManager'

/** Rules of the game by name: row numbers of the `Config` table, which explains each one. */
export const configRows = {
  arenaRefresh: 9,
  arenaTicket: 11,
  arenaReward: 14,
  arenaTicketsMost: 15,
  territoryRefresh: 20,
  territoryRates: 21,
  wingExpDue: 24,
  fairyWagesMost: 28,
  /** An item, and the seconds that it saves. */
  hourglass: 30,
  runeSlotLevels: 32,
  legionFounding: 33,
  legionRenaming: 34,
  legionNoticeLevel: 35,
  storeGroups: 37,
  legionsOnPage: 38,
  legionJoinLevels: 39,
  servitorFood: 40,
  servitorsAtRest: 42,
  legionBossPrices: 52,
  legionSnipePrices: 53,
  renaming: 54,
  fairyReleaseShare: 55,
  mailsKept: 56,
  eggLuckFull: 57,
  towerRetries: 59,
  gemChances: 60,
  gemsKept: 61,
  gemShopTakes: 62,
  treasureSearch: 63,
  mapPiecesKept: 65,
  orderRefresh: 67,
  ordersRefresh: 68,
  toolReforging: 71,
  roleFund: 72,
  magicFund: 73,
  endlessFund: 74,
  flawless: 76,
  chatPause: 78,
  servitorRenaming: 83,
  servitorRenamingLevel: 85,
  idleHintLevel: 87,
  gardenGathering: 89,
  gardenSeat: 90,
  gardenDraw: 91,
  sealSkipLevel: 98,
  sealTargets: 99,
  sealLevels: 100,
  sealBox: 104,
  sealDice: 105,
  sealCharm: 109,
  sealCharmUses: 111,
  mineBonus: 114,
  mineDispatch: 115,
  mineHurrying: 116,
  mineRefresh: 117,
  mineDraw: 123,
  mineHornSeconds: 124,
  mineFreeRefreshes: 125,
  dig: 127,
  digDraw: 128,
  recruitIcons: 129,
  digDrawGives: 130,
  territoryPacks: 131,
  territoryPackPrices: 132,
  treasurePacks: 135,
  adGiftsADay: 137,
  territoryAdReward: 143,
  stoneCardGift: 145,
  stageGiftEvery: 146,
  stageGiftGoods: 147,
  stageGiftItem: 148,
  rechargeGift: 150,
  crossArenaFights: 151,
  crossArenaReward: 152,
  crossArenaPrices: 153,
  crossArenaRefresh: 155,
  stewardTrial: 157,
  stewardCalls: 158,
  forestBoxPrices: 159,
  voucher: 160,
  paidPoint: 164,
  hiddenDiamondGoods: 165,
  /** Seconds that an ad saves when a level-up is running. */
  levelUpAdSeconds: 166,
  fairyAdHours: 167,
  /** The item that turns into a gem, the possible levels, and their chances in percent. */
  gemBags: 168,
  /** Rewarded helps per day. */
  legionHelpsPaid: 169,
} as const

export type ConfigName = keyof typeof configRows

function rowOf(name: ConfigName) {
  const row = StaticDataManager.instance.sConfigDataPool.getLine(configRows[name])
  if (!row) throw new Error(`The Config table has no row ${configRows[name]}, ${name}`)
  return row
}

/** The groups of a rule that is neither a number nor a list of items. */
export const configGroups = (name: ConfigName): number[][] => rowOf(name).parameter

/** The texts of a rule. */
export const configTexts = (name: ConfigName): string[] => rowOf(name).parameter1.split('|')

/** The number of a rule, or the one at an index of its first group. */
export function configNumber(name: ConfigName, place = 0): number {
  const number = configGroups(name)[0]?.[place]
  if (number === undefined) throw new Error(`Config ${configRows[name]}, ${name}, has no number ${place}`)
  return number
}

/** The costs or rewards of a rule. */
export const configItems = (name: ConfigName): MyItemData[] =>
  configGroups(name).map(MyDataHelper.buildItemDataByArr)

/** The cost or reward of a rule that has a single one. */
export function configItem(name: ConfigName): MyItemData {
  const [item] = configItems(name)
  if (!item) throw new Error(`Config ${configRows[name]}, ${name}, has no item`)
  return item
}
