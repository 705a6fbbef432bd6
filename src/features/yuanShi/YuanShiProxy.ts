import { BaseProxy } from '../../net/BaseProxy'

export class YuanShiProxy extends BaseProxy {
  /** Kinds count from 1. */
  static reqCutStone(stone_id: number, num: number) {
    this.send('ReqCutStone', { stone_id, num })
  }

  static reqStoneScoreReward(score_level: number) {
    this.send('ReqStoneScoreReward', { score_level })
  }
}
