import { MoFaZhenBgCompUI } from '#gen/ui/MoFaZhen'
import { SFTween } from '../../core/SFTween'

const fadeMs = 2000

/** The circle's glow during a summon. */
export class MoFaZhenBgComp extends MoFaZhenBgCompUI {
  private fade?: SFTween

  playShowAnim() {
    this.fade?.Kill()
    this.alpha = 1
    this.t0.play({ onEnd: () => this.t1.play() })
  }

  playHideAnim() {
    this.fade?.Kill()
    this.fade = SFTween.To<MoFaZhenBgComp>(this, { alpha: 0 }, fadeMs).OnComplete(() => this.stop())
  }

  /** Ends the glow at once, without fading. */
  stop() {
    this.fade?.Kill()
    this.t0.stop()
    this.t1.stop()
  }
}
