import { type GameData, SLanguageDataPool, SMaskWordsDataPool, StaticDataManager } from '../tables'
import { GEvent } from './GEvent'
import { GLoading } from './GLoading'
import { GLog } from './GLog'
import { GPath } from './GPath'
import { GRes } from './GRes'
import { Handler } from './Handler'
import { localStore } from './localStore'

const gameData = `${GPath.RES_CONFIG_PATH}gamedata`
const maskWords = `${GPath.RES_CONFIG_PATH}MaskWords`

/** Data about the player for one subject, as the server sent it last. */
export interface PlayerPool {
  /** Clears everything that belongs to the player. */
  init(): void
}

/**
 * The player's pools, as fields of `GData`. The owner of a pool declares it here:
 * `declare module '../../core/GData' { interface PlayerPools { myMailDataPool: MyMailDataPool } }`
 *
 * The game has all of them. Code outside `src/features` accesses feature pools with `?.`, as test pages run without
 * features.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the owners fill it
export interface PlayerPools {}

/** These pools are reset first, in this order, as some read others during their reset. */
const resetOrder = [
  'myCommonInfoPool',
  'myLoginInfoPool',
  'myUserInfoPool',
  'myBagInfoPool',
  'mySettingInfoPool',
  'myFunctionOpenPool',
  'myBattleDataPool',
  'myMailDataPool',
  'myRankDataPool',
  'myTaskDataPool',
  'myJJCDataPool',
  'myLingDiDataPool',
  'myWingDataPool',
  'myFairyDataPool',
  'myStoreDataPool',
  'myFuShiDataPool',
  'myYuanShiDataPool',
  'myJunTuanDataPool',
  'myMoLongDataPool',
  'myRoleDataPool',
  'myShiMoDataPool',
  'myMoFaZhenDataPool',
  'mySettingDataPool',
  'myPanelDataPool',
  'myActivityDataPool',
  'myGemDataPool',
  'myWujinDataPool',
  'myTreasureDataPool',
  'myGuideDataPool',
  'myChatDataPool',
  'myActivityCircleDataPool',
  'myFairyActDataPool',
  'myFYYWDataPool',
  'myActShimoDataPool',
  'myActKnightDataPool',
  'myActDigDataPool',
  'myLegendaryJJCDataPool',
  'myFaceBookDataPool',
  'myActivityPassDataPool',
  'myActZRDataPool',
  'myCrossDataPool',
  'myForestBoxDataPool',
]

const pools: Record<string, PlayerPool> = {}

class Data {
  /** All tables of the game, such as `GData.aaa.sItemDataPool`. */
  static readonly aaa = StaticDataManager.instance
  static readonly sLanguageDataPool = SLanguageDataPool.instance
  static readonly sMaskWordsDataPool = SMaskWordsDataPool.instance

  /** Loads the tables, which completes a start-up step. */
  static init() {
    GRes.loadRes([gameData, maskWords], Handler.create(Data, Data.onDataLoadComplete))
  }

  private static onDataLoadComplete() {
    try {
      const document = GRes.getRes<GameData>(gameData)!
      document['MaskWords.json'] = GRes.getRes<GameData>(maskWords)!['MaskWords.json']
      StaticDataManager.init(document)
      Data.initExStaticData(document)
    } catch (error) {
      GLog.logE('解析配置失败', error)
      GLoading.offerRestart()
      return
    }
    GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  }

  /** Translated texts and masked words have formats of their own. */
  static initExStaticData(document: GameData) {
    Data.sLanguageDataPool.init(document.language as Record<string, { desc: string }>)
    Data.sMaskWordsDataPool.init(document['MaskWords.json'] as Record<string, { mask_word: string }>)
  }

  /** Adds pools as fields of `GData`, before the first login. */
  static addPools(added: Partial<PlayerPools>) {
    Object.assign(pools, added)
  }

  /** Runs whenever the login screen opens, so that no data of the last player remains. */
  static initDynamicData() {
    GLog.logFramework('初始化动态数据')
    for (const name of new Set([...resetOrder, ...Object.keys(pools)])) {
      const pool = pools[name]
      if (!pool) continue
      Object.assign(Data, { [name]: pool })
      pool.init()
    }
  }

  /** Stores a text on the device, for the current player or for everybody who uses it. */
  static setLocalData(key: string, value: string, perPlayer = true) {
    localStore.set(perPlayer ? key + playerId() : key, value)
  }

  static getLocalData(key: string, fallback = '', perPlayer = true): string {
    return localStore.get(perPlayer ? key + playerId() : key) ?? fallback
  }

  static clearAllLocalData() {
    localStore.clear()
  }
}

const playerId = () => (pools.myUserInfoPool as { uid?: number } | undefined)?.uid ?? ''

/** Access to all data: tables, the player's pools, and local storage. */
export const GData = Data as typeof Data & PlayerPools
