import type { ArenaRole, EndlessTrophy, RespEndless, RespEndlessRank, RespEndlessTrophies } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { bandOf, configItems, type MyAttrData, type MyItemData, type Row, StoreType } from '../../tables'

/** Number of places for trophies, locked ones included. */
export const SLOTNUM = 8

/** The reward of a floor. The first `first` items are given only once. */
interface FloorReward {
  first: number
  reward: readonly MyItemData[]
}

const unknown = (): RespEndless => ({
  id: 0,
  week_best: 0,
  best: 0,
  retry_num: 0,
  retry_bought: 0,
  failed: 0,
  deadline: 0,
  open: 0,
})

/** The server's latest data about the player's climb this week. */
export class MyWujinDataPool implements PlayerPool {
  endlessData = unknown()
  /** The player's trophies, in the order of their places. */
  selectedTrophy: EndlessTrophy[] = []
  /** Index of the last open place. */
  unlockedSlot = 0
  /** One trophy of each group that is excluded this week. */
  banTrophy: Row<'EndlessTrophy'>[] = []
  /** Trophies on offer. The player takes one or none before he can climb on. */
  trophyChoiceList: number[] = []
  rankList?: ArenaRole[]
  playerRank?: ArenaRole | null

  init() {
    this.endlessData = unknown()
    this.selectedTrophy = []
    this.unlockedSlot = 0
    this.banTrophy = []
    this.trophyChoiceList = []
    this.rankList = undefined
    this.playerRank = undefined
  }

  onRespEndlessTrophies({ disable_group, trophies, unlocked_slot }: RespEndlessTrophies) {
    const rows = GData.aaa.sEndlessTrophyDataPool.getLines()
    this.banTrophy = [...disable_group]
      .sort((a, b) => a - b)
      .flatMap(group => rows.find(row => row.group === group) ?? [])
    this.selectedTrophy = [...trophies].sort((a, b) => a.slot - b.slot)
    this.unlockedSlot = unlocked_slot
  }

  onRespEndlessRank({ rank_list, my_rank }: RespEndlessRank) {
    this.rankList = rank_list
    this.playerRank = my_rank
  }

  // --- the climb

  /** The next floor; null after the last one. */
  getFightInfo() {
    return GData.aaa.sEndlessTowerDataPool.getLine(this.endlessData.id + 1)
  }

  /** The enemy on the next floor. */
  getEnemy() {
    const battle = GData.aaa.sBattleIdDataPool.getLine(this.getFightInfo()?.battle_id ?? 0)
    return GData.aaa.sMonsterDataPool.getLine(battle?.monsterid ?? 0)
  }

  /** Whether the player has won the next floor before, and can skip the fight. */
  unlockSkip() {
    return this.endlessData.id < this.endlessData.best
  }

  /** The reward for winning the next floor. One part is paid once ever, the other once a week. */
  getReawdNext(): FloorReward {
    return this.rewardOf(this.getFightInfo())
  }

  /** The next floor with a greater reward that the player hasn't won this week. */
  getMilestone() {
    return GData.aaa.sEndlessTowerDataPool
      .getLines()
      .find(({ flag, order }) => flag === 1 && order > this.endlessData.week_best)
  }

  getReawdByBest(): FloorReward {
    return this.rewardOf(this.getMilestone())
  }

  private rewardOf(row?: Row<'EndlessTower'> | null): FloorReward {
    if (!row) return { first: 0, reward: [] }
    const { best, week_best } = this.endlessData
    const first = row.id > best ? row.first_reward : []
    const weekly = row.order > week_best ? row.reward : []
    return { first: first.length, reward: [...first, ...weekly] }
  }

  /** The hero's attributes, including those from his trophies. */
  getRoleAttr(): MyAttrData[] {
    const sums = new Map(
      GData.aaa.sBasicAttributeDataPool
        .getLines()
        .filter(({ show_position, attributetype }) => show_position.length && attributetype === 1)
        .map(({ id }) => [id, GData.myUserInfoPool.getAttr(id).value]),
    )
    for (const { id, level } of this.selectedTrophy) {
      const { param1, param2 } = this.getTrophyDetialData(id)!
      sums.set(param1, (sums.get(param1) ?? 0) + param2 * level)
    }
    return [...sums].map(([id, value]) => ({ id, value }))
  }

  // --- trophies

  getTrophyDetialData(id: number) {
    return GData.aaa.sEndlessTrophyDataPool.getLine(id)
  }

  /** 0 if the player doesn't have the trophy. */
  getTrophyLevel(id: number) {
    return this.selectedTrophy.find(trophy => trophy.id === id)?.level ?? 0
  }

  get isFull() {
    return this.selectedTrophy.length > this.unlockedSlot
  }

  // --- prices

  /** The price of the next place; undefined if all are open. */
  getUnlockCost() {
    return GData.aaa.sEndlessSlotDataPool.getLine(this.unlockedSlot + 2)?.open[0]
  }

  /** The price of another attempt; undefined if the player can't buy more this week. */
  getReteryCost(): MyItemData | undefined {
    return configItems('towerRetries')[this.endlessData.retry_bought]
  }

  getStoreItem() {
    return GData.myStoreDataPool.getShopMapByShopType(StoreType.WUJIN)
  }

  // --- the ranking

  /** The reward for the player's own rank. */
  get playerReward() {
    return bandOf(GData.aaa.sEndlessRankDataPool.getLines(), this.playerRank?.rank ?? 0)
  }
}
