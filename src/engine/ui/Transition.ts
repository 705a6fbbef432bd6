import { clock } from '../clock'
import type { Component } from './Component'

export interface TransitionOptions {
  /** How often it plays; `Infinity` until it is stopped. */
  times?: number
  /** 2 is twice as fast. */
  speed?: number
  onEnd?(): void
}

/**
 * A named motion of a component. Its style sheet says what moves while the component wears the name:
 * `:scope[data-t0] [name=img_light] { animation: shine 600ms both }`. What stands at the end stays until
 * the next start or stop. The clock ends it, so the end also comes in a hidden tab.
 */
export class Transition {
  private motions: Animation[] = []
  private options: TransitionOptions = {}
  private passes = 0
  private passEnd = 0
  private length = 0

  constructor(
    readonly owner: Component,
    readonly name: string,
  ) {}

  play(options: TransitionOptions = {}) {
    this.stop()
    const { element } = this.owner
    const others = new Set(element.getAnimations({ subtree: true }))
    element.setAttribute(`data-${this.name}`, '')
    this.motions = element.getAnimations({ subtree: true }).filter(motion => !others.has(motion))
    this.options = options
    const { speed = 1 } = options
    this.length = 0
    for (const motion of this.motions) {
      motion.playbackRate = speed
      this.length = Math.max(this.length, Number(motion.effect?.getComputedTiming().endTime) / speed)
    }
    this.passes = 1
    this.passEnd = clock.now + this.length
    clock.add(this.tick)
    clock.wake(this.passEnd)
  }

  /** Back to rest, without an end. */
  stop() {
    clock.remove(this.tick)
    this.owner.element.removeAttribute(`data-${this.name}`)
  }

  private readonly tick = () => {
    if (this.owner.disposed) return clock.remove(this.tick)
    if (clock.now < this.passEnd) return clock.wake(this.passEnd)
    if (this.passes < (this.options.times ?? 1)) {
      this.passes++
      this.passEnd = clock.now + this.length
      clock.wake(this.passEnd)
      for (const motion of this.motions) {
        motion.currentTime = 0
        motion.play()
      }
    } else {
      clock.remove(this.tick)
      this.options.onEnd?.()
    }
  }
}
