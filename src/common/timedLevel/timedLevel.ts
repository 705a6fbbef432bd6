import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { RedPointCheck } from '../../hud/GRedPoint'
import { configGroups, counted, type FunctionUnLockType, type MyItemData } from '../../tables'

/** What is raised by paid steps and then takes its time: the summoning circle, the treasure house, VIP. */
export interface TimedLevel {
  /** Steps that are paid. */
  exp: number
  /** When the next level is there, 0 while nothing is on its way. */
  end: number
  /** What the next level takes: the price of a step, the steps, and then the wait in seconds. */
  row: { cost: readonly MyItemData[]; schedule: number; time: number }
  isHighest: boolean
}

/** What shortens a wait: the item, how many the player has, and the seconds that one takes off. */
export interface Hurry {
  item: MyItemData
  held: number
  seconds: number
}

export function hourglass(): Hurry {
  const [itemid, seconds] = configGroups('hourglass')[0] as [number, number]
  return { item: counted(itemid, 1), held: GData.myUserInfoPool.getRes(itemid).count, seconds }
}

/** When the red points of its buttons are on; `level` gives nothing before the server has told. */
export function timedLevelPoints(level: () => TimedLevel | undefined, gate: FunctionUnLockType) {
  const check = (isOn: (level: TimedLevel, isWaiting: boolean) => boolean): RedPointCheck => ({
    gate,
    isOn() {
      const now = level()
      return !!now && isOn(now, GServer.getCountDown(now.end) > 0)
    },
  })
  return {
    pay: check(
      ({ row, isHighest }, isWaiting) =>
        !isWaiting && !isHighest && GData.myBagInfoPool.checkItemEnough(row.cost[0]!),
    ),
    raise: check(({ exp, row, isHighest }, isWaiting) => !isWaiting && !isHighest && exp === row.schedule),
    speedUp: check((_, isWaiting) => isWaiting && hourglass().held > 0),
  }
}
