import { Animation, type PlayOptions } from '../engine/anim'
import type { Handler } from './Handler'

/** An effect or a figure on the screen. Its place is given in its parent, downwards like everything else. */
export class AnimationNode extends Animation {
  private complete?: Handler | null
  private leaves = false
  private loops: Record<string, boolean> = {}
  /** Whoever releases it later has it in here, until it is gone. */
  keptIn?: Set<AnimationNode>

  /** Plays once unless told to loop. The completion runs at the end of the first pass. */
  show(
    action: string,
    { complete, loop = false, speed = 1, skin = 'default', leaves = this.leaves }: ShowOptions = {},
  ) {
    this.complete?.recover()
    this.complete = complete
    this.leaves = leaves
    this.onPass = this.onFirstPass
    super.play(action, { loop, speed, skin })
  }

  /** Starts an action anew; it goes on for good unless told otherwise. */
  override play(action = 'animation', options?: PlayOptions) {
    this.show(action, { loop: true, ...options })
  }

  /** Where it stands, and whether it takes itself off the screen at its end. */
  setInfo(x: number, y: number, leaves = false) {
    this.setPosition(x, y)
    this.leaves = leaves
  }

  /** Plays an effect that was kept once more. */
  playUIAnim(complete?: Handler, loop = false) {
    this.show('animation', { complete, loop })
  }

  private onFirstPass() {
    const { complete } = this
    this.complete = undefined
    this.onPass = undefined
    if (this.leaves) this.release()
    complete?.runWith(this)
  }

  /** Which actions of a figure go on until the next one; all do that are not named here. */
  setActionLoops(actions: string[], loops: boolean[]) {
    this.loops = Object.fromEntries(actions.map((action, index) => [action, !!loops[index]]))
  }

  playUnitAnim(action: string, complete?: Handler, speed = 1) {
    this.show(action, { complete, speed, loop: this.loops[action] ?? true })
  }

  playUnitAnimSpine(action: string, complete?: Handler, speed = 1) {
    this.playUnitAnim(action, complete, speed)
  }

  override onDispose() {
    super.onDispose()
    this.keptIn?.delete(this)
    this.complete?.recover()
    this.complete = undefined
  }
}

export interface ShowOptions extends PlayOptions {
  complete?: Handler | null
  /** Takes itself off the screen at its end. */
  leaves?: boolean
}

/** A skeletal one is no different. */
export { AnimationNode as AnimationSpineNode }
