/*
 * Tests how the trial's data pool and quest lists turn server messages into what the panels show.
 * All tests share one pool: each starts it afresh, feeds it messages as the server would send
 * them, and reads the getters derived from them. The tables are small made-up ones, so that each
 * expected number can be worked out by hand.
 */
import { beforeEach, expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { decode, encode } from '../../proto'
import { MyFYYWDataPool } from './MyFYYWDataPool'
import { nextTasks, sealTasks } from './sealTasks'

const pool = new MyFYYWDataPool()
const ids = Array.from({ length: 15 }, (_, index) => index + 1)

// Places missing from a message keep their state, so without `init` the four minions of the first
// test would still stand there in the second, which expects two.
beforeEach(() => {
  startPlayer({
    Devil: { 1: { boss: 100, troop_id: '101|102|103|104' }, 2: { boss: 200, troop_id: '201|202|203|204' } },
    Config: { 100: { parameter: ids.join('#') }, 111: { parameter: '10' } },
    Task: Object.fromEntries(ids.map(id => [id, { id, count: 10 * id, typp: 11 }])),
    Shop: { 7: { id: 7, limit: 2 } },
  })
  pool.init()
})

const place = (slot: number, event: number) => ({ slot, event, params: [] })

it('places missing from a message keep their state, and the floor determines who stands there', () => {
  // The slots come out of order on purpose: slot 0 is the king and slots 1 to 4 are the minions,
  // whatever their order in the message.
  pool.onRespSealMonster({ slots: [4, 0, 2, 1, 3].map(slot => place(slot, 0)) })
  expect(pool.sealNowMonsterList.map(({ id }) => id)).toEqual([100, 101, 102, 103, 104])
  pool.onRespSealMonster({ slots: [place(3, 2)] })
  // Only slot 3 has changed. Event 2 takes it out of the living, which leaves 3 of 4 minions; the
  // king isn't counted.
  expect([pool.liveMonsterNum, pool.minions.map(({ event }) => event)]).toEqual([3, [0, 0, 2, 0]])
  pool.sealInfo = { ...pool.sealInfo, level: 2, kill_item_used: 4 }
  pool.onRespSealMonster({ slots: [0, 1, 2, 3, 4].map(slot => place(slot, 0)) })
  expect([pool.king?.id, pool.minions[3]!.id, pool.hasNextLevel, pool.remainNum]).toEqual([
    200,
    204,
    false,
    6,
  ])
})

it('places are read correctly if the server leaves out zeros', () => {
  pool.onRespSealMonster(
    decode('RespSealMonster', encode('RespSealMonster', { slots: [{}, { slot: 1 }, { slot: 2, event: 2 }] })),
  )
  expect([pool.king?.id, pool.liveMonsterNum, pool.minions.map(({ event }) => event)]).toEqual([
    100,
    1,
    [0, 2],
  ])
})

it('the stock of goods is found by their index in the store', () => {
  pool.sealStoreInfo = [
    { store_id: 7, stock: 2 },
    { store_id: 99, stock: 1 },
  ]
  // Slot 0 drops to a stock of 1. Slot 5 lies outside the list of two and changes nothing, and
  // item 99 has no `Shop` row, so one entry remains.
  pool.onRespSealStoreBuy({ slot: 0, data: { store_id: 7, stock: 1 } })
  pool.onRespSealStoreBuy({ slot: 5, data: { store_id: 7, stock: 0 } })
  expect(
    pool.goodsAt().map(({ slot, stock }) => [slot, stock]),
    'of what it knows',
  ).toEqual([[0, 1]])
})

it('ten open quests are listed, sorted by progress, and after them the claimed ones', () => {
  const quests = new Map(
    [
      { id: 3, count: 30, rewarded: 1 },
      { id: 1, count: 10, rewarded: 1 },
      { id: 15, count: 75, rewarded: 0 },
      { id: 4, count: 40, rewarded: 0 },
    ].map(quest => [quest.id, quest]),
  )
  const shown = nextTasks(sealTasks('sealLevels', quests)).map(({ row }) => row.id)
  // Quest 4 is at 40/40 and quest 15 at 75/150, so they lead; the rest stand at 0 and follow by
  // id. Of 13 open quests ten are shown, which drops 12, 13 and 14.
  expect(shown).toEqual([4, 15, 2, 5, 6, 7, 8, 9, 10, 11, 1, 3])
  expect(nextTasks(sealTasks('sealLevels', new Map()))).toHaveLength(10)
})
