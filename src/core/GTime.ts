import { clock } from '../engine/clock'
import { GLog } from './GLog'

/** After a long gap (a phone that slept) a repeating timer makes up for this many missed periods. */
const mostMissedPeriods = 300

type Callback<Args extends unknown[]> = (...args: Args) => unknown

export interface Timer {
  context: unknown
  /** None: the timer has ended or was cancelled. */
  callback?: Callback<never[]>
  args: unknown[]
  loop: boolean
  interval: number
  /** On the clock, in milliseconds. */
  due: number
}

export enum TimeType {
  /** Ends after `num` calls; 0 is without end. */
  Times,
  /** Ends after `num` seconds. */
  Last,
  /** Is called at every tick and never ends by itself. */
  End,
}

/** A timer with a name, such as the second-by-second countdown of a panel. */
export interface TimerEvent {
  key: string
  interval: number
  target: unknown
  callback?: Callback<never[]> | null
  param: unknown
  type: TimeType
  /** Calls or milliseconds left. */
  num: number
  /** Milliseconds gathered towards the next call. */
  gathered: number
  /** Calls made. */
  count: number
  isEnd: boolean
  isPause: boolean
}

/** All game timing, in milliseconds of the one clock. */
export class GTime {
  static readonly SECOND = 1000
  private static timers: Timer[] = []
  private static readonly events = new Map<string, TimerEvent>()
  static {
    clock.add(elapsed => GTime.tick(elapsed))
  }

  /** With `cover`, the pending timer of the same context and callback starts anew instead of a second one. */
  static once<Args extends unknown[]>(
    delay: number,
    context: unknown,
    callback: Callback<Args>,
    args?: unknown[] | null,
    cover = false,
  ): Timer {
    return GTime.add(false, delay, context, callback, args, cover)
  }

  static loop<Args extends unknown[]>(
    interval: number,
    context: unknown,
    callback: Callback<Args>,
    args?: unknown[] | null,
    cover = false,
  ): Timer {
    return GTime.add(true, interval, context, callback, args, cover)
  }

  static nextFrame<Args extends unknown[]>(
    context: unknown,
    callback: Callback<Args>,
    args?: unknown[] | null,
    cover = false,
  ): Timer {
    return GTime.add(false, 1, context, callback, args, cover)
  }

  /** Cancels the newest pending timer of the pair. */
  static clear<Args extends unknown[]>(context: unknown, callback: Callback<Args>) {
    const timer = GTime.newest(context, callback)
    if (timer) timer.callback = undefined
  }

  static clearAll(context: unknown) {
    for (const timer of GTime.timers) if (timer.context === context) timer.callback = undefined
  }

  private static add(
    loop: boolean,
    interval: number,
    context: unknown,
    callback: unknown,
    args: unknown[] | null | undefined,
    cover: boolean,
  ): Timer {
    const old = cover ? GTime.newest(context, callback) : undefined
    const due = clock.now + interval + (old ? 0 : 1)
    const settings = {
      loop,
      interval,
      context,
      callback: callback as Callback<never[]>,
      args: args ?? [],
      due,
    }
    if (old) return Object.assign(old, settings)
    GTime.timers.push(settings)
    return settings
  }

  private static newest(context: unknown, callback: unknown) {
    return GTime.timers.findLast(timer => timer.callback === callback && timer.context === context)
  }

  /** Calls `callback(elapsed ms, elapsed s, param)` on the target; without a target it gets the event itself. */
  static addTimerEvent<Args extends unknown[]>(
    key: string,
    interval: number,
    target: unknown = null,
    callback: Callback<Args> | null = null,
    param: unknown = null,
    num = 0,
    type = TimeType.Times,
  ) {
    // A running event that is added again keeps its place in the order of calls.
    if (!GTime.hasTimer(key)) GTime.events.delete(key)
    GTime.events.set(key, {
      key,
      interval,
      target,
      callback: callback as Callback<never[]> | null,
      param,
      type,
      num: type === TimeType.Last ? num * GTime.SECOND : num,
      gathered: 0,
      count: 0,
      isEnd: false,
      isPause: false,
    })
  }

  static removeTimerEvent(key: string) {
    if (GTime.hasTimer(key)) GTime.events.delete(key)
  }

  static hasTimer(key: string) {
    return GTime.events.get(key)?.isEnd === false
  }

  static pauseTimerEvent(key: string) {
    const event = GTime.events.get(key)
    if (event) event.isPause = true
  }

  static resumeTimerEvent(key: string) {
    const event = GTime.events.get(key)
    if (event) event.isPause = false
  }

  static pausAllTimerEvent() {
    for (const event of GTime.events.values()) event.isPause = true
  }

  static resumeAllTimerEvent() {
    for (const event of GTime.events.values()) event.isPause = false
  }

  /** Of the ended ones too, until their key is used again. */
  static getAllTimerKey() {
    return [...GTime.events.keys()]
  }

  /** One tick: timers in the order in which they were made, then events. What they add waits for the next tick. */
  private static tick(elapsed: number) {
    for (const timer of [...GTime.timers]) runTimer(timer)
    GTime.timers = GTime.timers.filter(timer => timer.callback)
    for (const event of [...GTime.events.values()]) {
      if (GTime.events.get(event.key) === event && !event.isEnd && !event.isPause)
        advanceEvent(event, elapsed)
    }
  }
}

function runTimer(timer: Timer) {
  const { interval } = timer
  if (!timer.loop) {
    const { callback } = timer
    if (timer.due > clock.now) return
    timer.callback = undefined
    call(callback, timer.context, timer.args)
    return
  }
  const most = interval > 0 ? mostMissedPeriods : 1
  for (let runs = 0; runs < most && timer.callback && timer.due <= clock.now; runs++) {
    timer.due += interval
    call(timer.callback, timer.context, timer.args)
  }
  if (interval > 0 && timer.due <= clock.now)
    timer.due += Math.ceil((clock.now + 1 - timer.due) / interval) * interval
}

function advanceEvent(event: TimerEvent, elapsed: number) {
  const { interval, type } = event
  event.gathered = Math.min(event.gathered + elapsed, interval * mostMissedPeriods)
  if (type === TimeType.Last) {
    event.num -= elapsed
    event.isEnd = event.num <= 0
  }
  const isDue = type === TimeType.End ? interval > 0 : event.gathered >= interval
  if (!isDue && !event.isEnd) return
  event.gathered -= interval
  if (type === TimeType.Times && event.num > 0) event.isEnd = --event.num === 0
  if (interval <= 0 && !event.isEnd) return
  event.count++
  if (event.target) call(event.callback, event.target, [elapsed, elapsed / GTime.SECOND, event.param])
  else call(event.callback, undefined, [event])
}

function call(callback: Callback<never[]> | null | undefined, context: unknown, args: unknown[]) {
  try {
    callback?.apply(context, args as never[])
  } catch (error) {
    GLog.logSys('定时器回调出错', error)
  }
}
