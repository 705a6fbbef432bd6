import { configGroups } from './config'
import type { Row } from './StaticDataManager'
import { bonusOfVip } from './vip'

/** How fast farmers work, who are quick by themselves at 1: the weary are slower, privileges shorten the time. */
export function gatheringRate(weariness: number, vip: number): number {
  const rates = configGroups('territoryRates')
  const [, rate] = rates.find(([limit]) => weariness < limit!) ?? rates.at(-1)!
  return rate! / 10_000 / (1 - bonusOfVip(vip, 'gatheringTime') / 100)
}

/** Seconds that so many farmers need. */
export const gatheringTime = ({ time }: Row<'Territory'>, farmers: number, rate: number) =>
  Math.ceil(time / farmers / rate)
