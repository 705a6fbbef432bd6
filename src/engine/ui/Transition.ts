import { clock } from '../clock'
import type { Component } from './Component'

export interface TransitionOptions {
  /** 2 is twice as fast. */
  speed?: number
  onEnd?(): void
}

type Motion = globalThis.Animation

/** The motions that transitions have applied to each element, also finished ones that hold their last frame. */
const moved = new WeakMap<Element, Motion[]>()

const movedNow = (target: Element) => moved.get(target)?.filter(motion => motion.playState !== 'idle') ?? []

/**
 * A named motion of a component. The style sheet defines it: `:scope[data-t0] [name=img_light] { animation: shine 600ms
 * both }`. The attribute is set only to read these animations; the transition then owns them, so it looks the same
 * whatever played before. The last frame stays until this transition starts or stops, or another one animates the same
 * property. The clock ends it, so the end event also comes in a hidden tab.
 */
export class Transition {
  private motions: Motion[] = []
  private options: TransitionOptions = {}
  private end = 0

  constructor(
    readonly owner: Component,
    readonly name: string,
  ) {}

  play(options: TransitionOptions = {}) {
    this.stop()
    this.motions = this.read()
    this.options = options
    const { speed = 1 } = options
    let length = 0
    for (const motion of this.motions) {
      takeOver(motion.effect as KeyframeEffect)
      motion.playbackRate = speed
      length = Math.max(length, Number(motion.effect!.getComputedTiming().endTime) / speed)
    }
    for (const motion of this.motions) {
      run(motion)
      const { target } = motion.effect as KeyframeEffect
      moved.set(target!, [...movedNow(target!), motion])
    }
    this.end = clock.now + length
    clock.add(this.tick)
    clock.wake(this.end)
  }

  /** Ends the animation at once, and doesn't call `onEnd`. */
  stop() {
    clock.remove(this.tick)
    this.owner.element.removeAttribute(`data-${this.name}`)
    for (const motion of this.motions.splice(0)) motion.cancel()
  }

  /** Turns the animations of the style sheet into motions of our own. */
  private read() {
    const { element } = this.owner
    const others = new Set(element.getAnimations({ subtree: true }))
    element.setAttribute(`data-${this.name}`, '')
    const styled = element.getAnimations({ subtree: true }).filter(motion => !others.has(motion))
    const motions = styled.map(motion => new Animation(new KeyframeEffect(motion.effect as KeyframeEffect)))
    // Hidden elements have no animations. They are read when the component shows.
    if (motions.length) element.removeAttribute(`data-${this.name}`)
    return motions
  }

  private readonly tick = () => {
    if (clock.now < this.end) return clock.wake(this.end)
    clock.remove(this.tick)
    // The page may be a frame behind, so jump to the last frame before anybody looks. Leaves out the motions
    // that another transition has replaced.
    for (const motion of this.motions) if (motion.playState !== 'idle') motion.finish()
    this.options.onEnd?.()
  }
}

/** With reduced motion, a `class="fleeting"` effect stands still at its half-way frame. */
function run(motion: Motion) {
  motion.play()
  const { target } = motion.effect as KeyframeEffect
  if (!target!.closest('.fleeting') || !matchMedia('(prefers-reduced-motion: reduce)').matches) return
  motion.pause()
  motion.currentTime = Number(motion.effect!.getComputedTiming().endTime) / 2
}

/** Cancels older motions of the same properties of the same element. */
function takeOver(effect: KeyframeEffect) {
  const properties = propertiesOf(effect)
  for (const motion of movedNow(effect.target!)) {
    const other = motion.effect as KeyframeEffect
    if (other.pseudoElement !== effect.pseudoElement) continue
    if (propertiesOf(other).some(name => properties.includes(name))) motion.cancel()
  }
}

const propertiesOf = (effect: KeyframeEffect) =>
  effect
    .getKeyframes()
    .flatMap(({ offset, computedOffset, easing, composite, ...moved }) => Object.keys(moved))
