/*
 * Takes the gift pool through arrival, expiry and extension at a fixed time, and checks which gift
 * ends first, which page is chosen and how often the pop event is raised.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { MyLimitGiftDataPool } from './MyLimitGiftDataPool'

const now = 1_800_000_000
const pool = new MyLimitGiftDataPool()
afterEach(() => {
  vi.useRealTimers()
})

it('gifts stay until they expire, and new or extended ones raise an event', () => {
  vi.setSystemTime(now * 1000)
  GServer.systemTime = now - 1
  const news = vi.fn()
  GEvent.on('EVENT_LIMITGIFT_POP', null, news)
  const receive = (...gifts: [gift_id: number, left: number][]) =>
    pool.onRespActLimitedTimeGift({
      gifts: gifts.map(([gift_id, left]) => ({ gift_id, deadline: now + left })),
    })
  // Gift 4 has already expired and isn't stored. Gifts 2 and 3 tie, and the stable sort keeps 2
  // first. One message raises one event, however many gifts it brings.
  receive([1, 50], [2, 20], [3, 20], [4, -1])
  expect([pool.getMinDeadline()?.gift_id, pool.curLimitPage, news.mock.calls.length]).toEqual([2, 2, 1])
  // Gift 2 leaves index 1, so the page moves from 2 to 1 and still points to gift 3. An expiry
  // raises no pop event.
  pool.removeTimeOutGift(pool.getMinDeadline()!)
  expect([pool.getMinDeadline()?.gift_id, pool.curLimitPage, news.mock.calls.length]).toEqual([3, 1, 1])
  // With 90 seconds left for gift 3, gift 1 with its 50 now ends first.
  receive([3, 90])
  expect([pool.getMinDeadline()?.gift_id, news.mock.calls.length]).toEqual([1, 2])
})
