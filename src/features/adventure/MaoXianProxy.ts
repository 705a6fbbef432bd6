import { FightProxy } from '../../common/fights'

export class MaoXianProxy extends FightProxy {
  /** `sweep` 1 takes the reward of a beaten boss without a fight. */
  static reqBossFight(boss_id: number, sweep: number) {
    this.fight('ReqBossFight', { boss_id, sweep })
  }

  /** Fights the current stage of a group: 1 normal, 2 high. */
  static reqChallengeFight(group: number, id: number) {
    this.fight('ReqChallengeFight', { group, id })
  }

  static reqChallengeChapterReward(group: number, chapter: number) {
    this.once('ReqChallengeChapterReward', 'RespChallenge', { group, chapter })
  }
}
