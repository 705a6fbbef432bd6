import type { ArenaRole, EndlessTrophy, RespEndless, RespEndlessRank, RespEndlessTrophies } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { bandOf, configItems, type MyAttrData, type MyItemData, type Row, StoreType } from '../../tables'

/** Places for trophies, also those that are locked. */
export const SLOTNUM = 8

/** Items, of which the first ones are given only once. */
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

/** The player's climb of this week, as the server sent it last. */
export class MyWujinDataPool implements PlayerPool {
  endlessData = unknown()
  /** What he holds, in the order of the places. */
  selectedTrophy: EndlessTrophy[] = []
  /** The last place that is open, from 0. */
  unlockedSlot = 0
  /** One trophy of each group that this week lacks. */
  banTrophy: Row<'EndlessTrophy'>[] = []
  /** One of them can be chosen before the climb goes on. */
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

  /** The floor that comes next; none on the roof. */
  getFightInfo() {
    return GData.aaa.sEndlessTowerDataPool.getLine(this.endlessData.id + 1)
  }

  /** Who waits there. */
  getEnemy() {
    const battle = GData.aaa.sBattleIdDataPool.getLine(this.getFightInfo()?.battle_id ?? 0)
    return GData.aaa.sMonsterDataPool.getLine(battle?.monsterid ?? 0)
  }

  /** Floors that the player has won before need no fight. */
  unlockSkip() {
    return this.endlessData.id < this.endlessData.best
  }

  /** What a win brings: each floor pays once ever, and once a week. */
  getReawdNext(): FloorReward {
    return this.rewardOf(this.getFightInfo())
  }

  /** The next floor with a greater reward that has not paid this week. */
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

  /** The hero's attributes with what the trophies add. */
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

  /** 0 for one that he does not hold. */
  getTrophyLevel(id: number) {
    return this.selectedTrophy.find(trophy => trophy.id === id)?.level ?? 0
  }

  get isFull() {
    return this.selectedTrophy.length > this.unlockedSlot
  }

  // --- prices

  /** Of the next place; none when all are open. */
  getUnlockCost() {
    return GData.aaa.sEndlessSlotDataPool.getLine(this.unlockedSlot + 2)?.open[0]
  }

  /** Of one more attempt; none when the week allows no more. */
  getReteryCost(): MyItemData | undefined {
    return configItems('towerRetries')[this.endlessData.retry_bought]
  }

  getStoreItem() {
    return GData.myStoreDataPool.getShopMapByShopType(StoreType.WUJIN)
  }

  // --- the ranking

  /** The reward of the player's own place. */
  get playerReward() {
    return bandOf(GData.aaa.sEndlessRankDataPool.getLines(), this.playerRank?.rank ?? 0)
  }
}
