import { ProgressAnimBarCompUI } from '#gen/ui/Loading'
import { GAnim } from '../../core/GAnim'

/** The fill: its holder is as wide as the whole bar, and the fill shows a part of it. */
export class ProgressAnimBarComp extends ProgressAnimBarCompUI {
  setInfo(animation: string) {
    GAnim.playSpineAnimLoop(animation, this.nd_bar)
  }
}
