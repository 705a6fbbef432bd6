import type { Component } from '../../engine/ui'

export enum EFFECT_DIR {
  LEFT,
  RIGHT,
  TOP,
  BOTTOM,
}

const distance = 80

/** Where it comes from, as it moves to the left, to the right, down and up. */
const starts = [
  [distance, 0],
  [-distance, 0],
  [0, -distance],
  [0, distance],
]

export const ComponentInOut = {
  /** Slides into its place and fades in. */
  playEffect(component: Component | null, direction = EFFECT_DIR.LEFT) {
    const [x, y] = starts[direction]!
    component?.element.animate([{ transform: `translate(${x}px, ${y}px)`, opacity: 0 }, {}], 200)
  },
}
