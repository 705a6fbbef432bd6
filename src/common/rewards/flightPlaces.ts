import { type Component, ProgressBar } from '../../engine/ui'
import type { ResType } from '../../tables'

/** Start points of reward animations by name, and their goals by the item that is counted there. */
export type FlightPlace = 'questReward' | 'summonReward' | 'soldTreasure' | ResType

/** The owner of such a place registers it: `flightPlaces.set(ResType.GOLD, () => head.nd_res1)`. */
export const flightPlaces = new Map<FlightPlace, () => Component | undefined>()

/** Stage coordinates of the middle of the place, or of the end of a bar's fill. Undefined while it is not visible. */
export function flightPoint(place: FlightPlace) {
  const component = flightPlaces.get(place)?.()
  if (!component?.isDrawn) return
  const { width, height } = component
  const share = component instanceof ProgressBar ? Math.min(component.value / component.max, 1) : 0.5
  return component.toStage(width * share, height / 2)
}
