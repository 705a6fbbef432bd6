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

/** Clears waiting celebrations and dialogs when the player leaves. */
export class MyCommonInfoPool implements PlayerPool {
  init() {
    HornEffect.forget()
    celebrations.forget()
    // Close open questions without an answer.
    GView.clear(GStage.getLayer('topmax'))
  }
}
