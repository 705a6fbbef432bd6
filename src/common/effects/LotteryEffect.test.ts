/*
 * Checks the order and timing of what a lottery wheel draws, and that celebrations wait for it.
 * The wheel is one shared object, so each test begins its own with init, which also ends the one
 * before. Time passes only through clock.advance.
 */
import { expect, test, vi } from 'vitest'
import { GEvent } from '../../core/GEvent'
import { GLog } from '../../core/GLog'
import { clock } from '../../engine/clock'
import { celebrations } from '../rewards/celebrations'
import { LotteryEffect } from './LotteryEffect'

GLog.LOG_ENABLE = false

/** Records what the wheel shows, with the milliseconds since the previous step. */
function spin(won: number[]) {
  const seen: [shown: unknown, after: number][] = []
  let last = clock.now
  const note = (shown: unknown) => {
    seen.push([shown, clock.now - last])
    last = clock.now
  }
  LotteryEffect.init(8, 2, null, note)
  LotteryEffect.start(won)
  // Registered after init, because init disposes of the previous wheel and thereby dispatches this
  // event too.
  GEvent.on('EVENT_LOTTERY_EFFECT_END', seen, () => seen.push(['end', 0]))
  for (let ms = 0; ms < 8000; ms++) clock.advance(1)
  GEvent.removeAll('EVENT_LOTTERY_EFFECT_END')
  return seen
}

test('the light runs round, slows down and stops on the prize', () => {
  const seen = spin([3])
  // The first stop is step 2 * 8 + 3 = 19. The slowdown is set when 5 steps are left, at step 14,
  // so the drawings of steps 0 to 14 all come at 50 ms.
  const fast = [0, 1, 2, 3, 4, 5, 6, 7, 0, 1, 2, 3, 4, 5, 6].map(slot => [[slot], 50])
  expect(seen.slice(0, 15)).toEqual(fast)
  expect(seen.slice(15)).toEqual([
    [[7], 100],
    [[0], 150],
    [[1], 200],
    [[2], 250],
    [[3], 300],
    [[3, 3], 350],
    ['end', 0],
    [-1, 1001],
  ])
})

test('several winners stay lit, each once, and the wheel also stops without a winner', () => {
  // The end and -1 come last, so at(-3) is the final drawing. The repeated 3 was dropped; the
  // second 1 is the moving light, resting on the last winner.
  expect(spin([3, 3, 5, 1]).at(-3)).toEqual([[3, 5, 1, 1], 1])
  // With 8 slots the highest is 7, so 8 counts as no winner.
  for (const nowhere of [[], [8]]) expect(spin(nowhere).at(-1)?.[0]).toBe(-1)
})

test('prizes are shown when the wheel has stopped; without a wheel, at once', () => {
  const seen: string[] = []
  const win = (prize: string) =>
    celebrations.add(onEnd => {
      seen.push(prize)
      onEnd()
    })
  win('window closed')
  LotteryEffect.init(8, 2, null, () => {})
  LotteryEffect.skipAnim()
  LotteryEffect.start([1])
  win('prize')
  clock.advance(1000)
  expect(seen).toEqual(['window closed'])
  for (let ms = 0; ms < 8000; ms++) clock.advance(1)
  expect(seen).toEqual(['window closed', 'prize'])
})

test('a new wheel ends the previous one, whose drawer is not called any more', () => {
  const before = vi.fn()
  const ended = vi.fn()
  LotteryEffect.init(8, 2, null, before)
  LotteryEffect.start([1])
  GEvent.on('EVENT_LOTTERY_EFFECT_END', null, ended)
  LotteryEffect.init(8, 2, null, () => {})
  LotteryEffect.skipAnim()
  clock.advance(5000)
  // Once from the second init, once from skipAnim.
  expect(ended).toHaveBeenCalledTimes(2)
  // The single call without arguments comes from dispose; no time passed for a step before it.
  expect(before.mock.calls).toEqual([[]])
})

test('the drawer of a finished wheel is not called for the next one, which would reveal its prize', () => {
  const before = vi.fn()
  LotteryEffect.init(8, 1, null, before)
  LotteryEffect.start([1])
  for (let ms = 0; ms < 8000; ms++) clock.advance(1)
  expect(before).toHaveBeenLastCalledWith(-1)
  LotteryEffect.init(8, 1, null, () => {})
  // Another call without arguments would now be the last one.
  expect(before).toHaveBeenLastCalledWith(-1)
})
