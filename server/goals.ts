import type { GoalName } from '../src/tables/goals'
import type { Player } from './player'

/**
 * How far a player is with the goals that compare a state; `bar` is the quality, level or place that the quest
 * names. Features add theirs: `reached.circleLevel = player => circleOf(player).level`.
 */
export const reached: { [Name in GoalName]?: (player: Player, bar: number) => number } = {}

/** What of the other goals counts already when a quest appears: its first day is this one. */
export const begun: { [Name in GoalName]?: (player: Player) => number } = { login: () => 1 }
