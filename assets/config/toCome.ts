import type { GoalName } from '../../src/tables/goals'

/**
 * Features that players cannot enter yet, by the package of their screens, with the goals of quests that nobody can
 * reach without them. Whoever lands a feature's last piece deletes its line: its main quests, its lesson and what
 * privileges promise of it are there from then on.
 */
const toCome: Partial<Record<'FYYW', GoalName[]>> = {
  FYYW: ['sealLevel'],
}

export type Coming = keyof typeof toCome

export const isToCome = (feature?: Coming) => !!feature && feature in toCome

export const isReachable = (goal: GoalName) => !Object.values(toCome).flat().includes(goal)
