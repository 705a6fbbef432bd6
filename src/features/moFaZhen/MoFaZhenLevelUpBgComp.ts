import { MoFaZhenLevelUpBgCompUI } from '#gen/ui/MoFaZhen'

/** The circle turns behind its level. */
export class MoFaZhenLevelUpBgComp extends MoFaZhenLevelUpBgCompUI {
  override onCreate() {
    this.t0.play({ times: Number.POSITIVE_INFINITY })
  }
}
