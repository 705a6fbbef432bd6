import { BaseProxy } from '../../net/BaseProxy'

export class TaskProxy extends BaseProxy {
  /** Claims the reward of any quest. */
  static reqQuestGetReward(id: number) {
    this.once('ReqQuestGetReward', 'RespQuest', { id }, ({ quests }) =>
      quests.some(quest => quest.id === id && quest.rewarded === 1),
    )
  }

  /** Learns a stage ability, a row of `StageActivation`. */
  static reqBuyStageActivation(id: number) {
    this.ask('ReqBuyStageActivation', 'RespBuyStageActivation', { id })
  }
}
