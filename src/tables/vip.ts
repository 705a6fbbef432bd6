import { VipBonus } from './ids'
import { StaticDataManager } from './StaticDataManager'

/** Amount of a VIP level's bonus. */
export function bonusOfVip(vip: number, name: keyof typeof VipBonus): number {
  const bonuses = StaticDataManager.instance.sVipDataPool.getLine(vip)?.addition ?? []
  return bonuses.find(([kind]) => kind === VipBonus[name])?.[1] ?? 0
}

/** Seconds until the circle's next level, after the VIP bonus. */
export const circleWait = (vip: number, seconds: number) =>
  Math.ceil(seconds * (1 - bonusOfVip(vip, 'circleTime') / 100))
