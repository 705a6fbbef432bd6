import type { Component } from '../engine/ui'
import type { RedPoint } from '../hud/RedPoint'

/** Set by the app, as red points belong to a room above this one. */
export const redPoints = {
  check(..._keys: `${RedPoint}`[]) {},
  show(_key: `${RedPoint}`, _dot: Component) {},
}
