import { Animation, type PlayOptions } from '../engine/anim'
import type { Handler } from './Handler'

/** An effect or a figure on the screen, placed in the coordinates of its parent (y points down). */
export class AnimationNode extends Animation {
  private complete?: Handler | null
  private leaves = false
  private loops: Record<string, boolean> = {}
  /** The set that keeps it until it is released. */
  keptIn?: Set<AnimationNode>

  /** Plays once unless `loop` is set. `complete` runs at the end of the first pass. */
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

  /** Restarts an action. It loops by default. */
  override play(action = 'animation', options?: PlayOptions) {
    this.show(action, { loop: true, ...options })
  }

  /** Sets its position, and whether it removes itself at its end. */
  setInfo(x: number, y: number, leaves = false) {
    this.setPosition(x, y)
    this.leaves = leaves
  }

  /** Replays an effect that was kept. */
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

  /** Sets which actions of a figure loop. Actions that are not listed loop. */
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
  /** Whether it removes itself at its end. */
  leaves?: boolean
}

/** Skeletal animations work the same way. */
export { AnimationNode as AnimationSpineNode }
