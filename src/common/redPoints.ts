import type { RedPoint } from '../hud/RedPoint'

/** Red points live above this room: the hud hands in how they are looked at again, with all below them. */
export const redPoints = {
  check(..._keys: `${RedPoint}`[]) {},
}
