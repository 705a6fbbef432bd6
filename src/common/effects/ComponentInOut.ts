import type { Component } from '../../engine/ui'

export enum EFFECT_DIR {
  LEFT,
  RIGHT,
  TOP,
  BOTTOM,
}

const distance = 80

/** Start offsets for moves to the left, right, down and up. */
const starts = [
  [distance, 0],
  [-distance, 0],
  [0, -distance],
  [0, distance],
]

export const ComponentInOut = {
  /** Slides a component into its place while it fades in. */
  playEffect(component: Component | null, direction = EFFECT_DIR.LEFT) {
    const [x, y] = starts[direction]!
    component?.element.animate([{ transform: `translate(${x}px, ${y}px)`, opacity: 0 }, {}], 200)
  },
}
