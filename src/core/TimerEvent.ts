import { clock } from '../engine/clock'
import { type Callback, callSafely, isGone, mostMissedPeriods } from './Timer'

export enum TimeType {
  /** Ends after `num` calls; 0 means never. */
  Times,
  /** Ends after `num` seconds. */
  Last,
  /** Runs at every tick, and never ends by itself. */
  End,
}

/** A timer with a name, such as a panel's countdown. */
export class TimerEvent {
  isEnd = false
  isPause = false
  /** Number of calls so far. */
  count = 0
  /** Milliseconds collected towards the next call. */
  private gathered = 0
  /** Clock time of the last update. */
  private seen = clock.now

  constructor(
    readonly key: string,
    readonly interval: number,
    private readonly target: unknown,
    private readonly callback: Callback<never[]> | null,
    readonly param: unknown,
    /** Remaining calls, or milliseconds. */
    public num: number,
    private readonly type: TimeType,
  ) {}

  /** When it needs the next tick, in milliseconds of the clock. */
  get due() {
    const left = this.type === TimeType.Last ? this.num : this.interval - this.gathered
    return this.type === TimeType.End ? this.seen : this.seen + left
  }

  /** First add the time before the change. */
  pause(isPause: boolean) {
    this.pass()
    this.isPause = isPause
  }

  /** Returns the time since the last call of this function. */
  private pass() {
    const elapsed = clock.now - this.seen
    this.seen += elapsed
    if (this.isPause) return 0
    this.gathered = Math.min(this.gathered + elapsed, this.interval * mostMissedPeriods)
    if (this.type === TimeType.Last) this.num -= elapsed
    return elapsed
  }

  /** Runs the callback at most once. After a gap, the following ticks catch up the missed calls. */
  tick() {
    const elapsed = this.pass()
    this.isEnd ||= isGone(this.target)
    if (this.isEnd || this.isPause) return
    if (this.type === TimeType.Last) this.isEnd = this.num <= 0
    const isDue = this.type === TimeType.End || this.gathered >= this.interval
    if (!isDue && !this.isEnd) return
    this.gathered -= this.interval
    if (this.type === TimeType.Times && this.num > 0) this.isEnd = --this.num === 0
    if (this.interval <= 0 && !this.isEnd) return
    this.count++
    if (this.target) callSafely(this.callback, this.target, [elapsed, elapsed / 1000, this.param])
    else callSafely(this.callback, undefined, [this])
  }
}
