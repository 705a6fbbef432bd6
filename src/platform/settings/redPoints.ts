import type { Component } from '../../engine/ui'
import type { RedPoint } from '../../hud/RedPoint'

/** Red points live above this room, which is given them with the feature. */
export const redPoints = {
  check(..._keys: `${RedPoint}`[]) {},
  show(_key: `${RedPoint}`, _dot: Component) {},
}
