import { type Ease, type Goals, type Tween, type TweenOptions, tween } from '../engine/tween'
import type { Point } from '../engine/ui'
import { GLog } from './GLog'
import type { Handler } from './Handler'

/**
 * Moves numeric properties to their goals: `SFTween.To(card, { x: 10, alpha: 0 }, 300).Ease('quadOut')`. It has one
 * completion callback: `Call`, `OnComplete` and `Next` replace each other.
 */
export class SFTween {
  private tween?: Tween
  private killed = false

  private constructor(
    private readonly target: object,
    private goals: Record<string, number>,
    private readonly milliseconds: number,
    private readonly options: TweenOptions,
  ) {
    if (milliseconds <= 0) GLog.logE('tween动画异常,duration<=0')
  }

  static To<T extends object>(target: T, goals: Goals<T>, milliseconds: number, delay = 0): SFTween {
    return new SFTween(target, goals as Record<string, number>, milliseconds, { delay }).start()
  }

  /** A quadratic curve with the middle point as its control point. The caller starts it. */
  static bezierTo(
    target: { setPosition(x: number, y: number): void },
    milliseconds: number,
    from: Point,
    bend: Point,
    to: Point,
    options: TweenOptions = {},
  ): SFTween {
    const along = (ratio: number, axis: 'x' | 'y') =>
      (1 - ratio) ** 2 * from[axis] + 2 * ratio * (1 - ratio) * bend[axis] + ratio ** 2 * to[axis]
    const onUpdate = (ratio: number) => target.setPosition(along(ratio, 'x'), along(ratio, 'y'))
    return new SFTween(target, {}, milliseconds, { ...options, onUpdate })
  }

  start(): this {
    if (!this.killed) this.tween = tween(this.target, this.goals, this.milliseconds, this.options)
    return this
  }

  /** The default is linear. */
  Ease(ease: Ease): this {
    this.options.ease = ease
    return this
  }

  Call(handler?: Handler | null): this {
    return this.OnComplete(() => handler?.run())
  }

  OnComplete(onEnd: () => void): this {
    this.options.onEnd = onEnd
    return this
  }

  /** Replaces the automatic update of the goals. */
  OnUpdate(onUpdate: (ratio: number) => void): this {
    this.tween?.kill()
    this.goals = {}
    this.options.onUpdate = onUpdate
    return this.tween ? this.start() : this
  }

  /** Returns a second tween, which starts when this one has ended. */
  Next<T extends object>(target: T, goals: Goals<T>, milliseconds: number, delay = 0): SFTween {
    const next = new SFTween(target, goals as Record<string, number>, milliseconds, { delay })
    this.OnComplete(() => next.start())
    return next
  }

  /** Stops it where it is, or with `complete` at its end. */
  Kill(complete = false) {
    this.killed = true
    this.tween?.kill(complete)
  }
}
