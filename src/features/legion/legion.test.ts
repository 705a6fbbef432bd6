/*
 * Checks the data pool's rules for chests, account changes, join requests and requests for help.
 * Some messages go straight to the pool, others through `legionHub` where its side effects matter,
 * such as the post to the chat. Each test starts from a newly started player with uid 7 and a
 * small reward table.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { LegionAssist, LegionJoinReq, RespMyLegion } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GNet } from '../../net/GNet'
import type { Messages } from '../../proto'
import { legion } from './feature'
import { legionHub } from './legionHub'

/**
 * Three chests with the ids 1 to 3, which open at the scores 100, 300 and 600.
 */
const rows = Object.fromEntries(
  [100, 300, 600].map((reward_exp, index) => [index + 1, { id: index + 1, reward_exp, reward: [] }]),
)
const me = 7

beforeEach(() => {
  GData.addPools(legion.pools!)
  const user = startPlayer({ LegionReward: rows, Unlock: {} })
  user.onRespRole({ uid: me } as Messages['RespRole'])
})

const pool = () => GData.myJunTuanDataPool
/**
 * Position 2 is the owner. As an ordinary member, the player would have his flags for new requests
 * reset with each `RespMyLegion`.
 */
const mine = (legion_id: number, daily_score = 0) =>
  ({ my_legion: { legion_id, daily_score }, my_position: 2 }) as RespMyLegion

test('a chest is ready at its score, and an opened chest stays open', () => {
  pool().onRespMyLegion(mine(9, 300))
  // 300 reaches 100 and also exactly 300, so two chests are READY (1), and the third is CLOSED
  // (0).
  expect(pool().junTuanRewardStatus).toEqual([1, 1, 0])
  pool().onRespLegionReward({ exp: 0, reward_dealed: [1, 3] })
  // Chest 3 counts as OPENED (2) although 300 is below its 600: the list of opened chests is
  // looked at before the score.
  expect(pool().junTuanRewardStatus).toEqual([2, 1, 2])
})

test('after a change of account, no data of the previous legion is left', () => {
  const fresh = JSON.stringify(pool())
  pool().onRespMyLegion(mine(9))
  pool().onRespLegionJoinOrMergeChanged({ is_merge: 0 })
  pool().onRespLegionAssist({ assists: [{ assist_id: 1 } as LegionAssist] })
  expect(pool().isJoinJunTuan).toBe(true)
  pool().init()
  expect(JSON.stringify(pool())).toBe(fresh)
  // Needs its own check, because a `Map` becomes `{}` in JSON whatever it holds, so the comparison
  // above can't notice leftover requests.
  expect(pool().junTuanAssistList).toEqual([])
})

test('a leader has nothing to decide any more once another one has answered all requests', () => {
  const list = (...reqs: LegionJoinReq[]) =>
    legionHub.RespLegionJoinList!({ reqs, auto_join: 0, join_level_limit: 1 })
  pool().onRespLegionJoinOrMergeChanged({ is_merge: 0 })
  // A list with an entry leaves the flag as it was, here false; only the empty list below turns it
  // to true.
  list({} as LegionJoinReq)
  expect(pool().isJoinListEmpty).toBe(false)
  list()
  expect(pool().isJoinListEmpty).toBe(true)
})

test("open requests of others are detected, and the player's own request is posted to the chat once", () => {
  // Replaces the sending, so the test can count the messages and none leaves the program.
  const send = vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  const user = GData.myUserInfoPool
  user.onRespRmbLimit({ chat: 0, legion_create: 0 })
  pool().onRespMyLegion(mine(9))
  const update = (assist_id: number, uid: number, ...assister: number[]) =>
    legionHub.RespLegionAssistUpdate!({
      assists: { assist_id, assist_role: { uid }, assister } as LegionAssist,
    })
  update(1, me)
  // The same id again, still without helpers: the pool remembers it as posted, so no second
  // message follows.
  update(1, me)
  expect(send).toHaveBeenCalledOnce()
  expect(send.mock.calls[0]).toEqual(['ReqChat', { channel: 2, content: '{"typ":2,"pS":"1","pN":0}' }])
  // The one open request is the player's own, which doesn't count.
  expect(pool().canHelp).toBe(false)
  update(2, 8)
  expect(pool().canHelp).toBe(true)
  // Replaces request 2 with a version that has the player among its helpers, so nobody waits for
  // him any more.
  update(2, 8, me)
  expect(pool().canHelp).toBe(false)
  // Setting an existing key in a `Map` keeps its place, so the updated request 2 stays second.
  expect(pool().junTuanAssistList.map(({ assist_id }) => assist_id)).toEqual([1, 2])
})
