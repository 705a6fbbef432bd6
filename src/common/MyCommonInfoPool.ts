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

/** What waits to be shown is for the player who is there. */
export class MyCommonInfoPool implements PlayerPool {
  init() {
    HornEffect.forget()
    celebrations.forget()
    // A question to a player who has left gets no answer.
    GView.clear(GStage.getLayer('topmax'))
  }
}
