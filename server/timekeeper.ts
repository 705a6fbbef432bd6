import type { Feature } from './feature'
import type { World } from './world'

const longestWait = 24 * 3600 * 1000
/** Seconds until a failed deadline is tried again. */
const retryAfter = 60

/** Base class of players and servers: a clock, and the deadlines of all features by this clock. */
export abstract class Timekeeper {
  private timer?: NodeJS.Timeout
  private readonly failedUntil = new Map<Feature, number>()

  constructor(readonly world: World) {}

  /** How many seconds the clock is ahead of the real time. Debug commands move it. */
  abstract readonly ahead: number
  /** The next deadline of a feature. */
  protected abstract deadline(feature: Feature): number | undefined
  protected abstract meet(feature: Feature): void
  abstract report(error: unknown): void

  /** The current time, in whole seconds. */
  get now() {
    return Math.floor(this.exactNow)
  }

  protected get exactNow() {
    return Date.now() / 1000 + this.ahead
  }

  /** Runs and saves everything that is due, then waits for the next deadline. */
  catchUp() {
    this.proceed()
    this.world.changes.saveNow()
  }

  /** Like `catchUp`, but saves a moment later. */
  proceed() {
    for (const feature of this.world.features) {
      try {
        for (let at = this.nextAt(feature); at <= this.now; ) {
          this.meet(feature)
          const next = this.nextAt(feature)
          if (next <= at) throw new Error('`nextAt` must return a later time after `due`')
          at = next
        }
      } catch (error) {
        this.rest(feature, error)
      }
    }
    this.waitUntil(this.next())
  }

  /** The earliest deadline of all features. */
  protected next() {
    return Math.min(...this.world.features.map(feature => this.nextAt(feature)))
  }

  private nextAt(feature: Feature) {
    const retry = this.failedUntil.get(feature) ?? 0
    if (retry > this.now) return retry
    try {
      const time = this.deadline(feature) ?? Number.POSITIVE_INFINITY
      if (Number.isNaN(time)) throw new Error('`nextAt` has returned NaN')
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

  /** Called when the changes of a deadline couldn't be saved. */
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

  /** Called when the wait for the next deadline is over. */
  protected wake() {
    this.proceed()
  }

  stopWaiting() {
    // Only for a referenced timer, Node also frees the list that contained it.
    clearTimeout(this.timer?.ref())
  }
}
