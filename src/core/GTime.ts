import { clock } from '../engine/clock'
import { GLog } from './GLog'
import { type Callback, Timer } from './Timer'
import { TimerEvent, TimeType } from './TimerEvent'

export { TimeType }

/** Timers of the game, in milliseconds of the one clock. */
export class GTime {
  static readonly SECOND = 1000
  private static timers: Timer[] = []
  private static readonly events = new Map<string, TimerEvent>()
  static {
    clock.add(() => GTime.tick())
  }

  /** With `cover`, a pending timer of the same context and callback is restarted instead of adding another one. */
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

  /**
   * Like `loop`, for whatever pays, sends or opens something by itself. It takes one step after a sleep of the device,
   * where `loop` would make up for all that were missed.
   */
  static pacedLoop(pause: number, context: unknown, callback: Callback<[]>): Timer {
    return Object.assign(GTime.loop(pause, context, callback, null, true), { isPaced: true })
  }

  static nextFrame<Args extends unknown[]>(
    context: unknown,
    callback: Callback<Args>,
    args?: unknown[] | null,
    cover = false,
  ): Timer {
    return GTime.add(false, 1, context, callback, args, cover)
  }

  /** Cancels the newest pending timer of this context and callback. */
  static clear<Args extends unknown[]>(context: unknown, callback: Callback<Args>) {
    GTime.newest(context, callback)?.recover()
  }

  static clearAll(context: unknown) {
    for (const timer of GTime.timers) if (timer.context === context) timer.recover()
  }

  private static add(
    loop: boolean,
    interval: number,
    context: unknown,
    method: unknown,
    args: unknown[] | null | undefined,
    cover: boolean,
  ): Timer {
    const old = cover ? GTime.newest(context, method) : undefined
    const timer = old ?? new Timer(context)
    if (isNoTime(interval)) return timer
    if (!old) GTime.timers.push(timer)
    const callback = method as Callback<never[]>
    const due = clock.now + interval + (old ? 0 : 1)
    clock.wake(due)
    return Object.assign(timer, { loop, interval, callback, args: args ?? [], due })
  }

  private static newest(context: unknown, callback: unknown) {
    return GTime.timers.findLast(timer => timer.callback === callback && timer.context === context)
  }

  /**
   * Calls `callback(elapsed ms, elapsed s, param)` on the target. Without a target, the callback receives the event
   * itself.
   */
  static addTimerEvent<Args extends unknown[]>(
    key: string,
    interval: number,
    target: unknown = null,
    callback: Callback<Args> | null = null,
    param: unknown = null,
    num = 0,
    type = TimeType.Times,
  ) {
    // A running event that is added again keeps its place in the order.
    if (!GTime.hasTimer(key)) GTime.events.delete(key)
    const limit = type === TimeType.Last ? num * GTime.SECOND : num
    const method = callback as Callback<never[]> | null
    if (isNoTime(interval) || isNoTime(limit)) return
    const event = new TimerEvent(key, interval, target, method, param, limit, type)
    GTime.events.set(key, event)
    clock.wake(event.due)
  }

  static removeTimerEvent(key: string) {
    if (GTime.hasTimer(key)) GTime.events.delete(key)
  }

  static hasTimer(key: string) {
    return GTime.events.get(key)?.isEnd === false
  }

  static pauseTimerEvent(key: string) {
    GTime.events.get(key)?.pause(true)
  }

  static resumeTimerEvent(key: string) {
    GTime.events.get(key)?.pause(false)
    clock.wake()
  }

  static pausAllTimerEvent() {
    for (const event of GTime.events.values()) event.pause(true)
  }

  static resumeAllTimerEvent() {
    for (const event of GTime.events.values()) event.pause(false)
    clock.wake()
  }

  /** The keys of all events, ended ones included. */
  static getAllTimerKey() {
    return [...GTime.events.keys()]
  }

  /** Runs timers in the order of creation, then events. Those added meanwhile wait for the next tick. */
  private static tick() {
    const { now } = clock
    for (const timer of [...GTime.timers]) timer.tick(now)
    GTime.timers = GTime.timers.filter(timer => timer.callback)
    for (const event of [...GTime.events.values()]) if (GTime.events.get(event.key) === event) event.tick()
    const running = [...GTime.events.values()].filter(event => !event.isEnd && !event.isPause)
    clock.wake(Math.min(...GTime.timers.map(timer => timer.due), ...running.map(event => event.due)))
  }
}

/** Checks for NaN: a timer that never comes due would stop the clock for all others. */
function isNoTime(value: number) {
  const isWrong = Number.isNaN(Number(value))
  if (isWrong) GLog.logSys('定时器时间无效', new Error(String(value)))
  return isWrong
}
