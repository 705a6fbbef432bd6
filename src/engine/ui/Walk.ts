import { clock, runSafely } from '../clock'
import type { Component } from './Component'

/** Milliseconds between checks whether a walking figure has passed another one. */
const sortMs = 100

const walks = new Set<Walk>()

/** A straight way, animated by the browser. The clock tracks its progress and ends it. */
export class Walk {
  private readonly since = clock.now
  private readonly motion?: Animation

  constructor(
    readonly walker: Component,
    from: string,
    /** Distance from the goal at the start. */
    private readonly away: { x: number; y: number },
    private readonly milliseconds: number,
    /** Whether the walker's depth is its `y`. */
    readonly sorts: boolean,
    private readonly onEnd: () => void,
  ) {
    const { element } = walker
    // A figure under a full-screen panel is not animated, as the browser would still work on each frame.
    if (walker.isDrawn) {
      this.motion = element.animate({ translate: [from, element.style.translate] }, milliseconds)
      this.motion.startTime = document.timeline.currentTime
    }
    walks.add(this)
    clock.wake(Math.min(this.end, clock.now + sortMs))
  }

  private get end() {
    return this.since + this.milliseconds
  }

  /** The share of the way that is left. */
  private get left() {
    return this.milliseconds > 0 ? Math.max(0, (this.end - clock.now) / this.milliseconds) : 0
  }

  get x() {
    return this.away.x * this.left
  }
  get y() {
    return this.away.y * this.left
  }

  stop() {
    walks.delete(this)
    this.motion?.cancel()
  }

  static tick() {
    for (const walk of [...walks]) {
      if (clock.now < walk.end || !walks.has(walk)) continue
      walk.stop()
      runSafely(walk.onEnd)
    }
    if (!walks.size) return
    const sorting = [...walks].filter(walk => walk.sorts)
    for (const ground of new Set(sorting.map(({ walker }) => walker.parent))) {
      if (ground) sort(ground, sorting)
    }
    const sortAt = sorting.length ? clock.now + sortMs : Number.POSITIVE_INFINITY
    clock.wake(Math.min(sortAt, ...[...walks].map(walk => walk.end)))
  }
}

clock.add(Walk.tick)

/** Updates the drawing order only when a figure has passed another one, as each write costs a style recalculation. */
function sort(ground: Component, walks: Walk[]) {
  const inOrder = ground.children
    .filter(({ element }) => element.style.zIndex)
    .sort((a, b) => a.depth - b.depth)
    .map(({ element, depth }) => ({ written: Number(element.style.zIndex), depth: Math.round(depth) }))
  const isRight = inOrder.every(({ written, depth }, index) => {
    const behind = inOrder[index - 1]
    // For equal numbers, the page draws the later element on top, wherever they have moved since.
    return !behind || behind.written < written || (behind.written === written && behind.depth === depth)
  })
  if (isRight) return
  for (const { walker } of walks) if (walker.parent === ground) walker.depth = walker.y
}
