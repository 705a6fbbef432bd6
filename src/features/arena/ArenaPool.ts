import type { ArenaReward, RespArenaRecord, RespArenaRival } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'

/** The server's latest data about an arena. */
export abstract class ArenaPool<Info extends { rewards: ArenaReward[] }, RankList> implements PlayerPool {
  arenaInfo?: Info
  arenaRankList?: RankList
  arenaRecord?: RespArenaRecord
  arenaRival?: RespArenaRival

  init() {
    this.arenaInfo = this.arenaRankList = this.arenaRecord = this.arenaRival = undefined
  }

  /** The reward for the player's rank at the last settlement. Undefined if he had none. */
  getArenaRewardInofByType(type: number): ArenaReward | undefined {
    return this.arenaInfo?.rewards.find(({ reward_type }) => reward_type === type)
  }
}
