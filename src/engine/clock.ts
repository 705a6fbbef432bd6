/**
 * The one tick that drives timers, tweens and the ends of animations. Its time never runs backwards,
 * whatever the device's clock does. In a hidden tab, where frames stop, a slow timer goes on ticking.
 */
export type Tick = (elapsed: number) => void

const hiddenTick = 250

export class Clock {
  private ticked = 0
  /** Real time since the last tick; nothing while a test moves the clock. */
  private sinceTick = () => 0
  private readonly ticks = new Set<Tick>()

  /** Milliseconds since the clock was made. */
  get now() {
    return this.ticked + this.sinceTick()
  }

  add(tick: Tick) {
    this.ticks.add(tick)
  }

  remove(tick: Tick) {
    this.ticks.delete(tick)
  }

  /** Lets time pass: the page does it all the time, a test when it likes. */
  advance(elapsed: number) {
    this.ticked += elapsed
    for (const tick of [...this.ticks]) tick(elapsed)
  }

  /** Follows the real time from here on. */
  start() {
    let last = performance.now()
    this.sinceTick = () => performance.now() - last
    const pass = () => {
      const elapsed = this.sinceTick()
      last += elapsed
      this.advance(elapsed)
    }
    const frame = () => {
      pass()
      requestAnimationFrame(frame)
    }
    requestAnimationFrame(frame)
    setInterval(() => document.hidden && pass(), hiddenTick)
  }
}

export const clock = new Clock()
