import type { Quest } from '#gen/proto'
import type { RedPoint } from '../../../hud/RedPoint'
import type { ResType, WeekEventName } from '../../../tables'
import type { EventPool } from './EventPool'

/** Event items that a player may lack. */
export enum Missing {
  MEALS,
  GARDEN_COINS,
  BONE_COINS,
  COURAGE,
  ORE,
}

/** Properties of an event, for the window and the tabs that all events share. */
export interface EventProfile {
  name: WeekEventName
  readonly pool: EventPool
  readonly quests: ReadonlyMap<number, Quest>
  redPoints: Record<'all' | 'main' | 'tasks' | 'packs' | 'draws', RedPoint>
  /** The pages of tasks. Empty if there is only one. */
  taskPages: { name: string; redPoint: RedPoint }[]
  /** Key of a `Description` row. */
  help: number

  /** Which cells of the wheel show how many prizes are left. */
  counted: 'all' | 'grand' | 'none'
  /** Turns of the wheel before it slows down. */
  laps: number
  preview: 'ActDigRewardPanel' | 'ActShimoRewardPanel' | 'FairyActRewardPanel'
  /** The item that pays for draws, which is named if the player lacks it. */
  paysWith: Missing
  /** Says what each draw gives besides its prize. */
  drawGives?: () => string
  /** The heading for scores in the ranking, and the item that they count. Its icon is shown there. */
  scoreName: string
  scoreItem: ResType

  /** Resolves when the answer has arrived, or when none will come. */
  draw(num: number): Promise<unknown>
  askRanks(): void
}
