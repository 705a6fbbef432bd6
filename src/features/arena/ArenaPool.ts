import type { ArenaReward, RespArenaRecord, RespArenaRival } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'

/** What the server has said last about an arena. */
export abstract class ArenaPool<Info extends { rewards: ArenaReward[] }, RankList> implements PlayerPool {
  arenaInfo?: Info
  arenaRankList?: RankList
  arenaRecord?: RespArenaRecord
  arenaRival?: RespArenaRival

  init() {
    this.arenaInfo = this.arenaRankList = this.arenaRecord = this.arenaRival = undefined
  }

  /** By the last settled rank; none for who was not ranked. */
  getArenaRewardInofByType(type: number): ArenaReward | undefined {
    return this.arenaInfo?.rewards.find(({ reward_type }) => reward_type === type)
  }
}
