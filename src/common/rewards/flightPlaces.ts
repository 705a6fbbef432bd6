import { type Component, ProgressBar } from '../../engine/ui'
import type { ResType } from '../../tables'

/** Where rewards fly from, by a name, and where they fly to, by the item that is counted there. */
export type FlightPlace = 'questReward' | 'summonReward' | 'soldTreasure' | ResType

/** Whoever shows such a place hands it in: `flightPlaces.set(ResType.GOLD, () => head.nd_res1)`. */
export const flightPlaces = new Map<FlightPlace, () => Component | undefined>()

/** On the stage: the middle of the place, or the end of a bar's filled part. Nothing while it cannot be seen. */
export function flightPoint(place: FlightPlace) {
  const component = flightPlaces.get(place)?.()
  if (!component?.isDrawn) return
  const { width, height } = component
  const share = component instanceof ProgressBar ? Math.min(component.value / component.max, 1) : 0.5
  return component.toStage(width * share, height / 2)
}
