import type { RespCrossArenaInfo, RespCrossArenaRankList } from '#gen/proto'
import { configNumber } from '../../tables'
import { ArenaPool } from './ArenaPool'

/** The arena of a group of servers. */
export class MyLegendaryJJCDataPool extends ArenaPool<RespCrossArenaInfo, RespCrossArenaRankList> {
  /** Fights left today. */
  getFightNum() {
    const { buy_num = 0, fight_num = 0 } = this.arenaInfo ?? {}
    return configNumber('crossArenaFights') + buy_num - fight_num
  }
}
