import { clock } from '../engine/clock'
import { GLog } from './GLog'

/** After a long gap, as when a phone has slept, a timer catches up at most this many periods. */
export const mostMissedPeriods = 300

export type Callback<Args extends unknown[]> = (...args: Args) => unknown

/** Runs a callback once or repeatedly. */
export class Timer {
  /** Undefined when the timer has ended or was cancelled. */
  callback?: Callback<never[]>
  args: unknown[] = []
  loop = false
  /** Whether each pause of a loop begins after the call, so that missed periods are not caught up. */
  isPaced = false
  interval = 0
  /** Next run, in milliseconds of the clock. */
  due = 0

  constructor(readonly context: unknown) {}

  /** Cancels the timer. */
  recover() {
    this.callback = undefined
  }

  /** `now` is the start of the tick. Periods that pass during the callback are not caught up. */
  tick(now: number) {
    if (isGone(this.context)) this.recover()
    if (this.due > now) return
    if (this.loop) {
      if (this.isPaced) this.goOn()
      else this.catchUp(now)
      return
    }
    const { callback } = this
    this.callback = undefined
    callSafely(callback, this.context, this.args)
  }

  private goOn() {
    callSafely(this.callback, this.context, this.args)
    this.due = clock.now + this.interval
  }

  private catchUp(now: number) {
    const most = this.interval > 0 ? mostMissedPeriods : 1
    for (let runs = 0; runs < most && this.callback && this.due <= now; runs++) {
      this.due += this.interval
      callSafely(this.callback, this.context, this.args)
    }
    const late = clock.now - this.due
    if (late >= 0 && this.interval > 0) this.due += (Math.floor(late / this.interval) + 1) * this.interval
  }
}

/** Whether the owner, a component or panel, has been disposed. */
export const isGone = (owner: unknown) => !!(owner as { disposed?: boolean } | null | undefined)?.disposed

/** Runs a callback. If it throws, the error is logged and the caller goes on. */
export function callSafely(
  callback: Callback<never[]> | null | undefined,
  context: unknown,
  args: unknown[],
) {
  try {
    callback?.apply(context, args as never[])
  } catch (error) {
    GLog.logSys('定时器回调出错', error)
  }
}
