type Tick = () => void

/**
 * The one clock that drives timers, tweens and the ends of animations. Its time never runs backwards,
 * whatever the device's clock does. It ticks when somebody needs it: a page that asks for every frame keeps
 * the processor busy with what stands still.
 */
class Clock {
  private ticked = 0
  /** Real time since the last tick; nothing while a test moves the clock. */
  private sinceTick = () => 0
  private readonly ticks = new Set<Tick>()
  private wakeAt = Number.POSITIVE_INFINITY
  private plan = () => {}

  /** Milliseconds since the clock was made. */
  get now() {
    return this.ticked + this.sinceTick()
  }

  /** Runs at every tick. Whoever needs the next one asks for it with `wake`, each time. */
  add(tick: Tick) {
    this.ticks.add(tick)
  }

  remove(tick: Tick) {
    this.ticks.delete(tick)
  }

  /** Asks for a tick at that time; without one, for the next frame. */
  wake(at = this.now) {
    if (at >= this.wakeAt) return
    this.wakeAt = at
    this.plan()
  }

  /** Lets time pass: the page does it all the time, a test when it likes. */
  advance(elapsed: number) {
    this.ticked += elapsed
    for (const tick of [...this.ticks]) runSafely(tick)
  }

  /** Follows the real time from here on. */
  start() {
    const frame = 17
    /** A browser that is covered or overloaded may draw nothing for long, and not call the tab hidden. */
    const longestFrame = 500
    const leastSleep = 1000
    /** A timeout of the browser that is longer ends at once. */
    const longestWait = 2 ** 31 - 1
    let last = performance.now()
    let lastDate = Date.now()
    let timer = 0
    let request = 0
    this.sinceTick = () => performance.now() - last
    const pass = () => {
      clearTimeout(timer)
      cancelAnimationFrame(request)
      this.wakeAt = Number.POSITIVE_INFINITY
      const elapsed = this.sinceTick()
      last += elapsed
      // While a phone sleeps, the page's own time stands still.
      const slept = Date.now() - lastDate - elapsed
      lastDate = Date.now()
      this.advance(slept > leastSleep ? elapsed + slept : elapsed)
    }
    this.plan = () => {
      clearTimeout(timer)
      cancelAnimationFrame(request)
      const wait = this.wakeAt - this.now
      // Nothing is drawn in a hidden tab, and no frame comes.
      const isDrawn = wait < frame && !document.hidden
      if (isDrawn) request = requestAnimationFrame(pass)
      if (wait < Number.POSITIVE_INFINITY)
        timer = setTimeout(pass, isDrawn ? longestFrame : Math.min(wait, longestWait)) as unknown as number
    }
    document.addEventListener('visibilitychange', this.plan)
    this.plan()
  }
}

/** What fails is reported as an error of the page, and stops nothing else. */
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
