import { configGroups } from './config'
import { VipBonus } from './ids'
import { type Row, StaticDataManager } from './StaticDataManager'

/** How fast farmers work, who are quick by themselves at 1: the weary are slower, privileges shorten the time. */
export function gatheringRate(weariness: number, vip: number): number {
  const rates = configGroups('territoryRates')
  const [, rate] = rates.find(([limit]) => weariness < limit!) ?? rates.at(-1)!
  const privileges = StaticDataManager.instance.sVipDataPool.getLine(vip)?.addition ?? []
  const saved = privileges.find(([kind]) => kind === VipBonus.gatheringTime)?.[1] ?? 0
  return rate! / 10_000 / (1 - saved / 100)
}

/** Seconds that so many farmers need. */
export const gatheringTime = ({ time }: Row<'Territory'>, farmers: number, rate: number) =>
  Math.ceil(time / farmers / rate)
