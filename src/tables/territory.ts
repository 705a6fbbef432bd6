import { configGroups } from './config'
import type { Row } from './StaticDataManager'
import { bonusOfVip } from './vip'

/** Speed of the farmers, 1 by default. Weariness slows them down, privileges speed them up. */
export function gatheringRate(weariness: number, vip: number): number {
  const rates = configGroups('territoryRates')
  const [, rate] = rates.find(([limit]) => weariness < limit!) ?? rates.at(-1)!
  return rate! / 10_000 / (1 - bonusOfVip(vip, 'gatheringTime') / 100)
}

/** Seconds that a number of farmers need. */
export const gatheringTime = ({ time }: Row<'Territory'>, farmers: number, rate: number) =>
  Math.ceil(time / farmers / rate)
