import type { MyItemData } from './cells'
import { type ConfigName, configItem } from './config'
import { FunctionUnLockType } from './ids'
import { type Row, StaticDataManager } from './StaticDataManager'
import { taskChain } from './tasks'

export type WeekEventName = 'mine' | 'garden' | 'dig'

interface Tables {
  gate: FunctionUnLockType
  draw: ConfigName
  /** Rows of GardenTask: one, or one for each page of tasks. */
  tasks: number[]
}

/** The events that take turns, a week each: where each has its rows in the tables that all share. */
const tablesOf: Record<WeekEventName, Tables> = {
  mine: { gate: FunctionUnLockType.ACT_SHIMO, draw: 'mineDraw', tasks: [3] },
  garden: { gate: FunctionUnLockType.ACT_FAIRY, draw: 'gardenDraw', tasks: [2, 1] },
  dig: { gate: FunctionUnLockType.ACT_DIG, draw: 'digDraw', tasks: [4] },
}

export const weekEvents = Object.keys(tablesOf) as WeekEventName[]

/** Seconds before the end of an event: its ranking closes, and nobody gets in until its ranks are settled. */
export const settlement = { begins: 48 * 3600, ends: 38 * 3600 } as const

/** Draws until a grand prize comes for certain. */
export const promisedDraws = 100

/** Seconds of work in a mine. */
export const miningTime = ({ ore_quality }: Row<'Ore'>) => 2 * 3600 * ore_quality

/** Something on the wheel. */
export interface Prize {
  id: number
  /** There are few of these, for all players of a server together. */
  isGrand: boolean
  /** Its place on the wheel, from 0. Grand prizes may share one. */
  cell: number
  reward: MyItemData[]
  icon: MyItemData[]
  /** In hundredths of a percent. */
  show_pro: number
  limit: number
}

const { instance } = StaticDataManager

/** What client and server both read of such an event. */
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

  /** What ranks bring. */
  bands: (event: WeekEventName): Row<'GardenRanking'>[] =>
    instance.sGardenRankingDataPool.getLines().filter(({ unlock_id }) => unlock_id === tablesOf[event].gate),

  taskIds: (event: WeekEventName): number[] =>
    tablesOf[event].tasks.flatMap(id => instance.sGardenTaskDataPool.getLine(id)!.task_id),

  /** By page, the chains of tasks, each from its first one on. */
  chains: (event: WeekEventName): Row<'Task'>[][][] =>
    tablesOf[event].tasks.map(id => instance.sGardenTaskDataPool.getLine(id)!.show_task.map(taskChain)),
}
