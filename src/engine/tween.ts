import { clock, runSafely } from './clock'

const back = 1.70158

const eases = {
  linear: (t: number) => t,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => t * (2 - t),
  backIn: (t: number) => t * t * ((back + 1) * t - back),
  backOut: (t: number) => (t - 1) ** 2 * ((back + 1) * (t - 1) + back) + 1,
  sineInOut: (t: number) => (1 - Math.cos(Math.PI * t)) / 2,
}

export type Ease = keyof typeof eases

/** Read when they apply, so the caller may still change them while the tween runs. */
export interface TweenOptions {
  /** Milliseconds before it starts. The start values are read then. */
  delay?: number
  ease?: Ease
  /** Runs after each step with the eased progress. `backIn` and `backOut` go below 0 and above 1. */
  onUpdate?(ratio: number): void
  onEnd?(): void
}

type NumberKeys<T> = { [K in keyof T]: T[K] extends number ? K : never }[keyof T]
export type Goals<T> = { [K in NumberKeys<T>]?: number }

const live = new Set<Tween>()

export class Tween {
  private passed = 0
  /** Clock time of the last step. */
  private seen = clock.now
  private readonly from = new Map<string, number>()
  private begun = false

  constructor(
    readonly target: object,
    private readonly goals: Record<string, number>,
    private readonly duration: number,
    private readonly options: TweenOptions,
  ) {
    live.add(this)
    if (!options.delay) this.begin()
    clock.wake()
  }

  /** Whether it has still something to do; true while it is delayed. */
  get running() {
    return live.has(this)
  }

  /** Stops it where it is, or with `complete` at its end, as if its time were over. */
  kill(complete = false) {
    if (!this.running) return
    if (complete) this.finish()
    else live.delete(this)
  }

  step() {
    const elapsed = clock.now - this.seen
    this.seen += elapsed
    if (!this.running) return
    this.passed += elapsed
    const time = this.passed - (this.options.delay ?? 0)
    if (time < 0) return clock.wake(clock.now - time)
    if (time >= this.duration) return this.finish()
    if (!this.begun) this.begin()
    const isSeen = this.options.onUpdate || Object.keys(this.goals).length
    clock.wake(isSeen ? clock.now : clock.now + this.duration - time)
    this.write(eases[this.options.ease ?? 'linear'](time / this.duration))
  }

  /** Takes its properties over from older tweens, which still end in time. */
  private begin() {
    this.begun = true
    for (const other of live) {
      if (other === this) break
      if (other.target === this.target) for (const name in this.goals) delete other.goals[name]
    }
    const values = this.target as Record<string, number>
    for (const name in this.goals) this.from.set(name, values[name]!)
  }

  private finish() {
    if (!this.begun) this.begin()
    live.delete(this)
    this.write(1)
    this.options.onEnd?.()
  }

  private write(ratio: number) {
    const values = this.target as Record<string, number>
    for (const name in this.goals) {
      const from = this.from.get(name)!
      const value = ratio === 1 ? this.goals[name]! : from + (this.goals[name]! - from) * ratio
      values[name] = name === 'alpha' ? Math.min(value, 1) : value
    }
    this.options.onUpdate?.(ratio)
  }
}

clock.add(() => {
  for (const tween of [...live]) runSafely(() => tween.step())
})

/** Moves numeric properties to their goals: `tween(card, { x: 10, alpha: 0 }, 300)`. */
export function tween<T extends object>(
  target: T,
  goals: Goals<T>,
  milliseconds: number,
  options: TweenOptions = {},
) {
  return new Tween(target, { ...goals } as Record<string, number>, milliseconds, options)
}

export function isTweening(target: object) {
  for (const tween of live) if (tween.target === target) return true
  return false
}
