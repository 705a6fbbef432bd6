type Tick = () => void

const leastSleep = 1000
/** Milliseconds. A phone that sleeps for longer loses its connection, and a new one brings the server's time. */
const longestSleep = 60_000
let slept = 0
/** How far the device's clock was ahead of `performance.now` at the last reading. */
let ahead = Date.now() - performance.now()

/**
 * Milliseconds that have passed, whatever the player does to his device's clock. `performance.now` may stand still while
 * a phone sleeps, and then the device's clock leaps ahead. A bigger leap, or one back, means that somebody has set it.
 */
export function passedTime() {
  const leap = Date.now() - performance.now() - ahead
  ahead += leap
  if (leap >= leastSleep && leap <= longestSleep) slept += leap
  return performance.now() + slept
}

/**
 * The one clock behind timers, tweens and the ends of animations. Its time never runs backwards, whatever the device's
 * clock does. It ticks only on request, since asking for every frame would keep the processor busy for a static screen.
 */
class Clock {
  private ticked = 0
  /** Real time since the last tick; 0 while a test moves the clock. */
  private sinceTick = () => 0
  private readonly ticks = new Set<Tick>()
  private wakeAt = Number.POSITIVE_INFINITY
  private plan = () => {}

  /** Milliseconds since the start. */
  get now() {
    return this.ticked + this.sinceTick()
  }

  /** Calls `tick` at every tick. A listener that needs another one calls `wake` each time. */
  add(tick: Tick) {
    this.ticks.add(tick)
  }

  remove(tick: Tick) {
    this.ticks.delete(tick)
  }

  /** Requests a tick at that time, or in the next frame. */
  wake(at = this.now) {
    if (at >= this.wakeAt) return
    this.wakeAt = at
    this.plan()
  }

  /** Lets time pass. The page calls it all the time, tests whenever they like. */
  advance(elapsed: number) {
    this.ticked += elapsed
    for (const tick of [...this.ticks]) runSafely(tick)
  }

  /** Follows real time from here on. */
  start() {
    const frame = 17
    /** Milliseconds. A covered or overloaded browser may draw nothing for long without reporting the tab as hidden. */
    const longestFrame = 500
    /** `setTimeout` fires at once for longer delays. */
    const longestWait = 2 ** 31 - 1
    let last = passedTime()
    let timer = 0
    let request = 0
    this.sinceTick = () => passedTime() - last
    const pass = () => {
      clearTimeout(timer)
      cancelAnimationFrame(request)
      this.wakeAt = Number.POSITIVE_INFINITY
      const elapsed = this.sinceTick()
      last += elapsed
      this.advance(elapsed)
    }
    this.plan = () => {
      clearTimeout(timer)
      cancelAnimationFrame(request)
      const wait = this.wakeAt - this.now
      // A hidden tab gets no animation frames.
      const isDrawn = wait < frame && !document.hidden
      if (isDrawn) request = requestAnimationFrame(pass)
      if (wait < Number.POSITIVE_INFINITY)
        timer = setTimeout(pass, isDrawn ? longestFrame : Math.min(wait, longestWait)) as unknown as number
    }
    document.addEventListener('visibilitychange', this.plan)
    this.plan()
  }
}

/** An exception is reported as an error of the page, and the caller goes on. */
export function runSafely(run: () => void) {
  try {
    run()
  } catch (error) {
    queueMicrotask(() => {
      throw error
    })
  }
}

export const clock = new Clock()
