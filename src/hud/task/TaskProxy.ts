import { BaseProxy } from '../../net/BaseProxy'

export class TaskProxy extends BaseProxy {
  /** Claims any quest of the game, whoever shows it. */
  static reqQuestGetReward(id: number) {
    this.send('ReqQuestGetReward', { id })
  }

  /** Learns a stage ability: a StageActivation row. */
  static reqBuyStageActivation(id: number) {
    this.send('ReqBuyStageActivation', { id })
  }
}
