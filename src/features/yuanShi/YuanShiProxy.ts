/*
 * Sends the two raw stone requests, opening stones and claiming the points reward. Both name
 * RespStone as their reply.
 */
import { BaseProxy } from '../../net/BaseProxy'

export class YuanShiProxy extends BaseProxy {
  /** `stone_id` is the kind of stone, from 1. */
  static reqCutStone(stone_id: number, num: number) {
    this.ask('ReqCutStone', 'RespStone', { stone_id, num })
  }

  static reqStoneScoreReward(score_level: number) {
    this.once('ReqStoneScoreReward', 'RespStone', { score_level })
  }
}
