import type { Component } from '../engine/ui'
import type { RedPoint } from '../hud/RedPoint'

/** Red points live above this room and the next: the app hands in how they are looked at again and shown. */
export const redPoints = {
  check(..._keys: `${RedPoint}`[]) {},
  show(_key: `${RedPoint}`, _dot: Component) {},
}
