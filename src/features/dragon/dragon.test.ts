/*
 * Tests how the dragon's data pool handles server messages, without a network or panels. Short
 * helpers build messages with little more than the fields the handlers read and pass them straight
 * to the pool. Each test starts with a new pool and a GData in which the player is Ann of legion
 * 7.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ArenaRole, RespLegionBossData, RespLegionBossRank } from '#gen/proto'
import { GData } from '../../core/GData'
import { MyMoLongDataPool } from './MyMoLongDataPool'

let pool: MyMoLongDataPool
beforeEach(() => {
  pool = new MyMoLongDataPool()
  Object.assign(GData, {
    myMoLongDataPool: pool,
    myJunTuanDataPool: { myLegionId: 7 },
    myUserInfoPool: { name: 'Ann' },
  })
})

const ranked = (rank: number, score: number) =>
  pool.onRespLegionBossRank({
    rank_list: [],
    my_rank: { rank, score } as ArenaRole,
  } as unknown as RespLegionBossRank)
const deed = (attacker: string, score: number, legion_id = 7) =>
  pool.onRespLegionBossTrendNew({ trend: { legion_id, attacker, defeater: '', score } })
const dragon = (close_time: number) =>
  pool.onRespLegionBossData({ boss_info: { close_time } } as unknown as RespLegionBossData)

test('the score of the last fight comes from news about the player himself, and a new dragon resets it', () => {
  dragon(100)
  ranked(9, 4200)
  // Neither line sets the score: Ben is in the right legion but isn't the player, and this Ann
  // belongs to legion 8.
  deed('Ben', 900)
  deed('Ann', 900, 8)
  expect(pool.lastFightScore).toBe(-1)
  deed('Ann', 500)
  deed('Ben', 0)
  // The second ranking replaces the current one, while the last-seen one stays at rank 9, as it is
  // only filled when empty.
  ranked(5, 4700)
  expect(pool.lastFightScore).toBe(500)
  expect(pool.molongBossPersonalRankLast!.my_rank!.rank).toBe(9)
  // The same closing time means the same dragon, so nothing is reset; 200 then counts as a new
  // one.
  dragon(100)
  expect(pool.lastFightScore).toBe(500)
  dragon(200)
  expect([pool.lastFightScore, pool.molongBossPersonalRank, pool.molongBossPersonalRankLast]).toEqual([
    -1,
    undefined,
    undefined,
  ])
})

test("news about the player's legion is in both lists, which keep the last hundred lines", () => {
  // Odd scores go to legion 7, even ones to legion 8. Of the 120 lines the server list keeps 21 to
  // 120, while the legion list gets only the 60 odd ones, ending with 119.
  for (let score = 1; score <= 120; score++) deed('Ben', score, score % 2 ? 7 : 8)
  expect(pool.molongLogServer.map(({ score }) => score)).toEqual(
    Array.from({ length: 100 }, (_, at) => at + 21),
  )
  expect(pool.molongLogLegion).toHaveLength(60)
  expect(pool.molongLogLegion.at(-1)!.score).toBe(119)
})
