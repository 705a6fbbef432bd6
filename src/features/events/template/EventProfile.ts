import type { Quest } from '#gen/proto'
import type { RedPoint } from '../../../hud/RedPoint'
import type { ResType, WeekEventName } from '../../../tables'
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
  /** What a score counts, in the ranking's heading and in its picture. */
  scoreName: string
  scoreItem: ResType

  /** Comes to its end when the answer is there, or there is none. */
  draw(num: number): Promise<unknown>
  askRanks(): void
}
