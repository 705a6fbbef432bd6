import { type Tween, tween } from '../../engine/tween'
import type { Component } from '../../engine/ui'

/** Design pixels, and also degrees. */
const reach = 5

let shaking: Tween | undefined

/** Shakes one component at a time, and restores its position. */
export const ShakeEffect = {
  shakeComponent(view: Component, milliseconds = 500) {
    shaking?.kill(true)
    const { x, y, rotation } = view
    const pose = (right: number, up: number, turn: number) => {
      view.setPosition(x + right, y - up)
      view.rotation = rotation + turn
    }
    shaking = tween({}, {}, milliseconds, {
      onUpdate() {
        const side = Math.random() < 0.5 ? -reach : reach
        pose(side * Math.random(), side * Math.random(), side * Math.random())
      },
      onEnd: () => pose(0, 0, 0),
    })
  },
}
