import type { Component } from '../engine/ui'
import type { RedPoint } from '../hud/RedPoint'

/** Set by the app, as this folder can't import the red points from `src/hud`. */
export const redPoints = {
  check(..._keys: `${RedPoint}`[]) {},
  show(_key: `${RedPoint}`, _dot: Component) {},
}
