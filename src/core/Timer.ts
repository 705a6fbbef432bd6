import { clock } from '../engine/clock'
import { GLog } from './GLog'

/** After a long gap (a phone that slept) a timer makes up for this many missed periods and drops the rest. */
export const mostMissedPeriods = 300

export type Callback<Args extends unknown[]> = (...args: Args) => unknown

/** Runs a callback once or again and again. */
export class Timer {
  /** None: the timer has ended or was cancelled. */
  callback?: Callback<never[]>
  args: unknown[] = []
  loop = false
  interval = 0
  /** When it runs next, in milliseconds of the clock. */
  due = 0

  constructor(readonly context: unknown) {}

  /** Cancels it. */
  recover() {
    this.callback = undefined
  }

  /** `now` is when the tick began: periods that pass while the callback runs are not made up for. */
  tick(now: number) {
    if (isGone(this.context)) this.recover()
    if (this.due > now) return
    if (this.loop) {
      this.catchUp(now)
      return
    }
    const { callback } = this
    this.callback = undefined
    callSafely(callback, this.context, this.args)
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

/** A component or panel that was disposed is not called any more. */
export const isGone = (owner: unknown) => !!(owner as { disposed?: boolean } | null | undefined)?.disposed

/** A callback that fails stops no other. */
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
