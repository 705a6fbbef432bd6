import type { GoalName } from '../src/tables/goals'
import type { Player } from './player'

/**
 * The player's progress in goals that depend on his current state. `bar` is the quality, level or place that the quest
 * names. Features add their goals: `reached.circleLevel = player => circleOf(player).level`.
 */
export const reached: { [Name in GoalName]?: (player: Player, bar: number) => number } = {}

/** Progress that other goals have as soon as a quest appears: that day counts as a login. */
export const begun: { [Name in GoalName]?: (player: Player) => number } = { login: () => 1 }
