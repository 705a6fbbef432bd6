import { VipBonus } from './ids'
import { StaticDataManager } from './StaticDataManager'

/** What a VIP level adds to something, or takes off. */
export function bonusOfVip(vip: number, name: keyof typeof VipBonus): number {
  const bonuses = StaticDataManager.instance.sVipDataPool.getLine(vip)?.addition ?? []
  return bonuses.find(([kind]) => kind === VipBonus[name])?.[1] ?? 0
}

/** How long the circle's next level takes, of the seconds in its row. */
export const circleWait = (vip: number, seconds: number) =>
  Math.ceil(seconds * (1 - bonusOfVip(vip, 'circleTime') / 100))
