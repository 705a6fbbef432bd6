import { ProgressAnimCompUI } from '#gen/ui/Loading'
import { GAnim } from '../../core/GAnim'

/** A progress bar with a glimmering fill and a spark at its end. */
export class ProgressAnimComp extends ProgressAnimCompUI {
  setInfo(barAnimation: string, gripAnimation = '') {
    this.nd_bar.setInfo(barAnimation)
    if (gripAnimation) GAnim.playSpineAnimLoop(gripAnimation, this.nd_grip)
  }

  protected override onUpdate(share: number) {
    this.lbl_value.setVar('value', Math.floor(share * 100)).flushVars()
  }
}
