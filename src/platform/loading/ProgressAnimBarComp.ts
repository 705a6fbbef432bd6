import { ProgressAnimBarCompUI } from '#gen/ui/Loading'
import { GAnim } from '../../core/GAnim'

/** The fill of a progress bar. Its holder has the full width, and the fill shows a part of it. */
export class ProgressAnimBarComp extends ProgressAnimBarCompUI {
  setInfo(animation: string) {
    GAnim.playSpineAnimLoop(animation, this.nd_bar)
  }
}
