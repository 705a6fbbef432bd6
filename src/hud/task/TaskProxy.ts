import { BaseProxy } from '../../net/BaseProxy'

export class TaskProxy extends BaseProxy {
  /** Claims any quest of the game, whoever shows it. */
  static reqQuestGetReward(id: number) {
    this.once('ReqQuestGetReward', 'RespQuest', { id }, ({ quests }) =>
      quests.some(quest => quest.id === id && quest.rewarded === 1),
    )
  }

  /** Learns a stage ability: a StageActivation row. */
  static reqBuyStageActivation(id: number) {
    this.ask('ReqBuyStageActivation', 'RespBuyStageActivation', { id })
  }
}
