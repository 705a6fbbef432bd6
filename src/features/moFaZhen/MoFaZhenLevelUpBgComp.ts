import { MoFaZhenLevelUpBgCompUI } from '#gen/ui/MoFaZhen'

/** The rotating circle behind the level. */
export class MoFaZhenLevelUpBgComp extends MoFaZhenLevelUpBgCompUI {
  override onCreate() {
    this.t0.play({ times: Number.POSITIVE_INFINITY })
  }
}
