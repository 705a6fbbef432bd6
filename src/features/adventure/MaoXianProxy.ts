import { askForFight } from '../../common/fights'
import { BaseProxy } from '../../net/BaseProxy'

export class MaoXianProxy extends BaseProxy {
  /** `sweep` 1 takes the reward of a beaten boss without a fight. */
  static reqBossFight(boss_id: number, sweep: number) {
    askForFight(() => this.ask('ReqBossFight', 'RespFight', { boss_id, sweep }))
  }

  /** Fights the current stage of a group: 1 normal, 2 high. */
  static reqChallengeFight(group: number, id: number) {
    askForFight(() => this.ask('ReqChallengeFight', 'RespFight', { group, id }))
  }

  static reqChallengeChapterReward(group: number, chapter: number) {
    this.once('ReqChallengeChapterReward', 'RespChallenge', { group, chapter })
  }
}
