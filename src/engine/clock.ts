/**
 * The one tick that drives timers, tweens and the ends of animations. Its time never runs backwards,
 * whatever the device's clock does. In a hidden tab, where frames stop, a slow timer goes on ticking.
 */
export type Tick = (elapsed: number) => void

const hiddenTick = 250

export class Clock {
  /** Milliseconds since the clock was made. */
  now = 0
  private readonly ticks = new Set<Tick>()

  add(tick: Tick) {
    this.ticks.add(tick)
  }

  remove(tick: Tick) {
    this.ticks.delete(tick)
  }

  /** Lets time pass: the page does it all the time, a test when it likes. A tick that fails stops no other. */
  advance(elapsed: number) {
    this.now += elapsed
    for (const tick of [...this.ticks]) {
      try {
        tick(elapsed)
      } catch (error) {
        queueMicrotask(() => {
          throw error
        })
      }
    }
  }

  /** Follows the real time from here on. */
  start() {
    let last = performance.now()
    const pass = () => {
      const now = performance.now()
      const elapsed = now - last
      last = now
      this.advance(elapsed)
    }
    const frame = () => {
      requestAnimationFrame(frame)
      pass()
    }
    requestAnimationFrame(frame)
    setInterval(() => document.hidden && pass(), hiddenTick)
  }
}

export const clock = new Clock()
