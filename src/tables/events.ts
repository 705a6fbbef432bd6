import type { MyItemData } from './cells'
import { type ConfigName, configItem } from './config'
import { FunctionUnLockType } from './ids'
import { type Row, StaticDataManager } from './StaticDataManager'
import { taskChain } from './tasks'

export type WeekEventName = 'mine' | 'garden' | 'dig'

interface Tables {
  gate: FunctionUnLockType
  draw: ConfigName
  /** Rows of `GardenTask`, one for each page of tasks. */
  tasks: number[]
}

/** Table rows of the weekly events, which take turns. */
const tablesOf: Record<WeekEventName, Tables> = {
  mine: { gate: FunctionUnLockType.ACT_SHIMO, draw: 'mineDraw', tasks: [3] },
  garden: { gate: FunctionUnLockType.ACT_FAIRY, draw: 'gardenDraw', tasks: [2, 1] },
  dig: { gate: FunctionUnLockType.ACT_DIG, draw: 'digDraw', tasks: [4] },
}

export const weekEvents = Object.keys(tablesOf) as WeekEventName[]

/** Seconds before the end of an event. In this interval its ranks are settled and the event is closed. */
export const settlement = { begins: 48 * 3600, ends: 38 * 3600 } as const

/** Draws until a guaranteed grand prize. */
export const promisedDraws = 100

/** Seconds of work in a mine. */
export const miningTime = ({ ore_quality }: Row<'Ore'>) => 2 * 3600 * ore_quality

/** A prize on the wheel. */
export interface Prize {
  id: number
  /** Grand prizes are limited for the whole server. */
  isGrand: boolean
  /** Position on the wheel, from 0. Grand prizes may share one. */
  cell: number
  reward: MyItemData[]
  icon: MyItemData[]
  /** Chance in hundredths of a percent. */
  show_pro: number
  limit: number
}

const { instance } = StaticDataManager

/** Data of a weekly event that both client and server read. */
export const weekEvent = {
  gate: (event: WeekEventName) => tablesOf[event].gate,

  drawPrice: (event: WeekEventName): MyItemData => configItem(tablesOf[event].draw),

  prizes(event: WeekEventName): Prize[] {
    if (event !== 'dig')
      return instance.sGardenRouletteDataPool
        .getLines()
        .filter(({ unlock_id }) => unlock_id === tablesOf[event].gate)
        .map(row => ({ ...row, isGrand: row.type_id === 1, cell: row.slot - 1 }))
    const rows = instance.sCavingDrawDataPool.getLines()
    const grand = rows.filter(({ reward_level }) => reward_level === 1).length
    return rows.map((row, place) => ({
      ...row,
      isGrand: row.reward_level === 1,
      cell: Math.max(0, place - grand + 1),
    }))
  },

  packs: (event: WeekEventName): Row<'Shop'>[] =>
    instance.sGardenGiftDataPool
      .getLines()
      .filter(({ unlock_id }) => unlock_id === tablesOf[event].gate)
      .map(({ shop_id }) => instance.sShopDataPool.getLine(shop_id)!),

  /** Rewards by rank. */
  bands: (event: WeekEventName): Row<'GardenRanking'>[] =>
    instance.sGardenRankingDataPool.getLines().filter(({ unlock_id }) => unlock_id === tablesOf[event].gate),

  taskIds: (event: WeekEventName): number[] =>
    tablesOf[event].tasks.flatMap(id => instance.sGardenTaskDataPool.getLine(id)!.task_id),

  /** Chains of tasks by page. */
  chains: (event: WeekEventName): Row<'Task'>[][][] =>
    tablesOf[event].tasks.map(id => instance.sGardenTaskDataPool.getLine(id)!.show_task.map(taskChain)),
}
