import type { RespItemGain } from '#gen/proto'
import type { PlayerPool } from '../core/GData'
import { GStage } from '../core/GStage'
import { GView } from '../core/GView'
import { HornEffect } from './dialogs/HornEffect'
import { celebrations } from './rewards/celebrations'

declare module '../core/GData' {
  interface PlayerPools {
    myCommonInfoPool: MyCommonInfoPool
  }
}

/** What the player shall not see before an animation has ended. */
export class MyCommonInfoPool implements PlayerPool {
  /** Won on a wheel that still turns. */
  lotteryReward?: RespItemGain
  /** Won in an event of the seal trial that is still on the screen. */
  trialReward?: RespItemGain
  /** A fight that the wheel has led to. */
  isWaitFight = false

  init() {
    this.lotteryReward = this.trialReward = undefined
    this.isWaitFight = false
    HornEffect.forget()
    celebrations.forget()
    // A question to a player who has left gets no answer.
    GView.clear(GStage.getLayer('topmax'))
  }
}
