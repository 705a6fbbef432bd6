/*
 * Puts a plain object in place of the legion pool and takes the score of two fights.
 */
import { expect, test } from 'vitest'
import { GData } from '../../core/GData'
import { takeLegionScore } from './legionScore'

test('the score of a fight for the legion can be taken once', () => {
  const ranked = (rank: number, score: number) => ({ my_rank: { rank, score } })
  const pool = {
    lastFightScore: 500,
    molongBossPersonalRankLast: ranked(9, 4200),
    molongBossPersonalRank: ranked(5, 4690),
  }
  Object.assign(GData, { myMoLongDataPool: pool })
  expect(takeLegionScore()).toEqual({ score: 4690, rank: 5, gained: 500, risen: 4 })
  // The first call has set `lastFightScore` to -1, so nothing is left to take.
  expect(takeLegionScore()).toBeUndefined()
  Object.assign(pool, {
    lastFightScore: 600,
    molongBossPersonalRankLast: {},
    molongBossPersonalRank: ranked(3, 600),
  })
  // The earlier ranking has no `my_rank`, so `risen` is 0 and not a difference.
  expect(takeLegionScore()).toEqual({ score: 600, rank: 3, gained: 600, risen: 0 })
})
