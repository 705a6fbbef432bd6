/*
 * Checks which task stands for a chain, and in what order the chains appear, on small hand-made
 * tables and quest maps.
 */
import { expect, test } from 'vitest'
import type { Quest } from '#gen/proto'
import type { Row } from '../../tables'
import { currentTasks, hasReward } from './chains'

const chain = (first: number, ...counts: number[]) =>
  counts.map((count, at) => ({ id: first + at, count }) as Row<'Task'>)
const quests = (...list: [id: number, count: number, rewarded?: number][]) =>
  new Map<number, Quest>(list.map(([id, count, rewarded = 0]) => [id, { id, count, rewarded }]))

test('each chain shows its current task: nearest to its end first, finished chains last', () => {
  const chains = [chain(1, 10, 20), chain(11, 2, 4), chain(21, 1, 3), chain(31, 5)]
  const state = quests([1, 3], [11, 1], [21, 1, 1], [22, 3], [31, 5, 1])
  const shown = currentTasks(chains, state).map(({ task, place, length }) => [task.id, place, length])
  // Task 22 has 3 of 3, so its share is 1; then come 1/2 and 3/10. Task 31 is also full but
  // claimed, which puts it last.
  expect(shown).toEqual([
    [22, 2, 2],
    [11, 1, 2],
    [1, 1, 2],
    [31, 1, 1],
  ])
  expect(chains.map(tasks => hasReward(tasks, state))).toEqual([false, false, true, false])
})
