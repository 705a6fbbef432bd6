import type { Feature } from './feature'
import type { World } from './world'

const longestWait = 24 * 3600 * 1000
/** Seconds after which a feature whose rule failed at a deadline is tried again. */
const retryAfter = 60

/** Whoever has a clock of his own, by which features do things by themselves. */
export abstract class Timekeeper {
  private timer?: NodeJS.Timeout
  private readonly failedUntil = new Map<Feature, number>()

  constructor(readonly world: World) {}

  /** Seconds that the clock is ahead of the real one: debug commands move it. */
  abstract readonly ahead: number
  /** When a feature does something next. */
  protected abstract deadline(feature: Feature): number | undefined
  protected abstract meet(feature: Feature): void
  abstract report(error: unknown): void

  /** In whole seconds. */
  get now() {
    return Math.floor(this.exactNow)
  }

  protected get exactNow() {
    return Date.now() / 1000 + this.ahead
  }

  /** Runs everything whose time has come, and waits for what comes next. */
  catchUp() {
    this.proceed()
    this.world.changes.saveNow()
  }

  /** The same, saved in a moment. */
  proceed() {
    for (const feature of this.world.features) {
      try {
        for (let at = this.nextAt(feature); at <= this.now; ) {
          this.meet(feature)
          const next = this.nextAt(feature)
          if (next <= at) throw new Error('A deadline stays where it is')
          at = next
        }
      } catch (error) {
        this.rest(feature, error)
      }
    }
    this.waitUntil(this.next())
  }

  /** When the first of the features does something. */
  protected next() {
    return Math.min(...this.world.features.map(feature => this.nextAt(feature)))
  }

  private nextAt(feature: Feature) {
    const retry = this.failedUntil.get(feature) ?? 0
    if (retry > this.now) return retry
    try {
      const time = this.deadline(feature) ?? Number.POSITIVE_INFINITY
      if (Number.isNaN(time)) throw new Error('A deadline is no number')
      return time
    } catch (error) {
      this.rest(feature, error)
      return this.now + retryAfter
    }
  }

  private rest(feature: Feature, error: unknown) {
    this.failedUntil.set(feature, this.now + retryAfter)
    this.report(error)
  }

  /** What came due could not be saved. */
  protected retry(error: unknown) {
    this.report(error)
    this.waitUntil(this.now + retryAfter)
  }

  protected waitUntil(time: number) {
    this.stopWaiting()
    if (time === Number.POSITIVE_INFINITY) return
    const wait = Math.max(0, (time - this.exactNow) * 1000)
    this.timer = setTimeout(() => this.wake(), Math.min(Math.ceil(wait), longestWait)).unref()
  }

  /** The time has come that was waited for. */
  protected wake() {
    this.proceed()
  }

  stopWaiting() {
    clearTimeout(this.timer)
  }
}
