import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { RedPointCheck } from '../../hud/GRedPoint'
import { configGroups, counted, type FunctionUnLockType, type MyItemData } from '../../tables'

/** A level that is raised in paid steps followed by a wait: the summoning circle, the treasure house. */
export interface TimedLevel {
  /** Number of paid steps. */
  exp: number
  /** Time of the next level in seconds, 0 while no level-up is running. */
  end: number
  /** The next level: price of a step, number of steps, and the wait in seconds. */
  row: { cost: readonly MyItemData[]; schedule: number; time: number }
  isHighest: boolean
}

/** An item that shortens a wait: the player's count, and the seconds that each one saves. */
export interface Hurry {
  item: MyItemData
  held: number
  seconds: number
}

export function hourglass(): Hurry {
  const [itemid, seconds] = configGroups('hourglass')[0] as [number, number]
  return { item: counted(itemid, 1), held: GData.myUserInfoPool.getRes(itemid).count, seconds }
}

/** Red point checks for such a level. `level` returns undefined before the server has sent it. */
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
