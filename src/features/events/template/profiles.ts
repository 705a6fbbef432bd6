import type { Quest } from '#gen/proto'
import { GData } from '../../../core/GData'
import { fillTemplate } from '../../../engine/ui/template'
import { RedPoint } from '../../../hud/RedPoint'
import { configItem, ResType, type WeekEventName } from '../../../tables'
import { ActDigProxy } from '../dig/ActDigProxy'
import { FairyActProxy } from '../garden/FairyActProxy'
import { ActShimoProxy } from '../mine/ActShimoProxy'
import type { EventPool } from './EventPool'

/** What a player may lack for the next step of an event. */
export enum Missing {
  MEALS,
  GARDEN_COINS,
  BONE_COINS,
  COURAGE,
  ORE,
}

/** What the window and its tabs have to know of the event that they show. */
export interface EventProfile {
  name: WeekEventName
  readonly pool: EventPool
  readonly quests: ReadonlyMap<number, Quest>
  redPoints: Record<'all' | 'main' | 'tasks' | 'packs' | 'draws', RedPoint>
  /** Of each page of tasks, where there are several. */
  taskPages: { name: string; redPoint: RedPoint }[]
  /** Row of Description. */
  help: number

  /** Which cells of the wheel say how much is left. */
  counted: 'all' | 'grand' | 'none'
  /** Turns of the wheel before it slows down. */
  laps: number
  preview: 'ActDigRewardPanel' | 'ActShimoRewardPanel' | 'FairyActRewardPanel'
  /** What who cannot pay for a draw is told that he lacks. */
  paysWith: Missing
  /** What a draw brings besides its prize. */
  drawGives?: () => string
  /** What a score counts. */
  scoreItem: ResType

  /** Comes to its end when the answer is there, or there is none. */
  draw(num: number): Promise<unknown>
  askRanks(): void
}

export const dig: EventProfile = {
  name: 'dig',
  get pool() {
    return GData.myActDigDataPool
  },
  get quests() {
    return GData.myTaskDataPool.digTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTDIG,
    main: RedPoint.MODULE_ACTDIG_DIG,
    tasks: RedPoint.MODULE_ACTDIG_TASK,
    packs: RedPoint.MODULE_ACTDIG_GIFT,
    draws: RedPoint.MODULE_ACTDIG_LOTTERY,
  },
  taskPages: [],
  help: 10013,
  counted: 'all',
  laps: 3,
  preview: 'ActDigRewardPanel',
  paysWith: Missing.BONE_COINS,
  drawGives() {
    const { itemid, count } = configItem('digDrawGives')
    const { name } = GData.aaa.sItemDataPool.getLine(itemid)!
    return fillTemplate('每次抽奖\n另得{count}{name}', { count, name })
  },
  scoreItem: ResType.YONGQIZHI,
  draw: num => ActDigProxy.reqDigLottery(num),
  askRanks: () => ActDigProxy.reqDigRank(),
}

export const mine: EventProfile = {
  name: 'mine',
  get pool() {
    return GData.myActShimoDataPool
  },
  get quests() {
    return GData.myTaskDataPool.shimoTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTSHIMO,
    main: RedPoint.MODULE_ACTSHIMO_MINE,
    tasks: RedPoint.MODULE_ACTSHIMO_TASK,
    packs: RedPoint.MODULE_ACTSHIMO_GIFT,
    draws: RedPoint.MODULE_ACTSHIMO_LOTTERY,
  },
  taskPages: [],
  help: 10012,
  counted: 'none',
  laps: 2,
  preview: 'ActShimoRewardPanel',
  paysWith: Missing.ORE,
  scoreItem: ResType.MAX,
  draw: num => ActShimoProxy.reqMineLottery(num),
  askRanks: () => ActShimoProxy.reqMineRank(),
}

export const garden: EventProfile = {
  name: 'garden',
  get pool() {
    return GData.myFairyActDataPool
  },
  get quests() {
    return GData.myTaskDataPool.fairyTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTFAIRY,
    main: RedPoint.MODULE_ACTFAIRY_GARDEN,
    tasks: RedPoint.MODULE_ACTFAIRY_TASK,
    packs: RedPoint.MODULE_ACTFAIRY_GIFT,
    draws: RedPoint.MODULE_ACTFAIRY_LOTTERY,
  },
  taskPages: [
    { name: '活跃任务', redPoint: RedPoint.MODULE_ACTFAIRY_TASK_HUOYUE },
    { name: '采集任务', redPoint: RedPoint.MODULE_ACTFAIRY_TASK_CAIJI },
  ],
  help: 10011,
  counted: 'grand',
  laps: 2,
  preview: 'FairyActRewardPanel',
  paysWith: Missing.GARDEN_COINS,
  scoreItem: ResType.GARDENPRIME,
  draw: num => FairyActProxy.reqGardenLottory(num),
  askRanks: () => FairyActProxy.reqGardenRank(),
}

export const profiles = { dig, mine, garden }
