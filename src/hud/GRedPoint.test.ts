/*
 * Tests that GRedPoint gathers checks into one frame, respects login and locks, survives
 * exceptions and clears its counts at logout. The tests share one static GRedPoint, so a reset
 * before each of them logs out and drops the reports. Time moves only through `frame`, and `seen`
 * collects what the two listeners are told.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { startPlayer } from '../common/testing'
import { GEvent } from '../core/GEvent'
import { Handler } from '../core/Handler'
import { clock } from '../engine/clock'
import { FunctionUnLockType } from '../tables'
import { GRedPoint } from './GRedPoint'
import { RedPoint } from './RedPoint'

/**
 * `farmers` is the count that the gated check returns, `looks` how often that check has run.
 */
const state = { farmers: 3, looks: 0 }
const frame = () => clock.advance(20)
const seen: [string, number][] = []

// Has to come before the listeners: `on` silently ignores a key whose node isn't in the tree yet.
GRedPoint.init()
GRedPoint.add({
  [RedPoint.MODULE_LINGDIPANEL_KEYONG]: {
    gate: FunctionUnLockType.LINGDI,
    isOn() {
      state.looks++
      return state.farmers
    },
  },
  [RedPoint.MODULE_ACTDIG_DIG]: { isOn: () => true },
})
// Listens to parents of the checked keys, so the tests also cover how counts add up the tree.
for (const key of [RedPoint.MODULE_YEWAI, RedPoint.MODULE_ACTDIG])
  GRedPoint.on(
    key,
    Handler.create(null, (count: number) => seen.push([key, count]), null, false),
  )

beforeEach(() => {
  const user = startPlayer({ RoleUpgrade: {} })
  user.isLogin = true
  user.onRespUnlock({ is_new: 0, unlocked: [FunctionUnLockType.LINGDI] })
  Object.assign(state, { farmers: 3, looks: 0 })
  // Drops the counts and marks of the previous test. The frame then delivers the resulting zeros,
  // and emptying `seen` discards them.
  GEvent.dispatch('EVENT_LOGIN_OUT')
  frame()
  seen.length = 0
})

it('checks and reports once a frame, however many messages came', () => {
  // Both keys cover the same check, but marks are kept in a set, so ten marks lead to one look.
  for (let messages = 0; messages < 5; messages++) GRedPoint.check(RedPoint.MODULE_LINGDIPANEL, RedPoint.ROOT)
  expect(seen).toEqual([])
  frame()
  expect(state.looks).toBe(1)
  expect(seen).toContainEqual([RedPoint.MODULE_YEWAI, 3])
  // The root also covers the other feature, which reports its own count; hence the filter.
  expect(seen.filter(([key]) => key === RedPoint.MODULE_YEWAI)).toHaveLength(1)
})

it('counts nothing behind a locked function, and nothing before the login', () => {
  const user = startPlayer({ RoleUpgrade: {} })
  GRedPoint.check(RedPoint.ROOT)
  // Before the login nothing is counted, but the marks are kept.
  expect(GRedPoint.getRedPointCnt(RedPoint.ROOT)).toBe(0)
  user.isLogin = true
  // Reading a count runs the waiting checks at once, without a frame. The locked function gives 0,
  // and the check without a gate turns true into 1.
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_YEWAI)).toBe(0)
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_ACTDIG)).toBe(1)
})

it('survives a check that throws, and logs it', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const fail = () => {
    throw new Error('no data yet')
  }
  GRedPoint.add({ [RedPoint.MODULE_MAILITEM]: { isOn: fail } })
  // A throwing listener joins the throwing check. Both stay registered for the next test, where
  // their exceptions are caught as well.
  GRedPoint.on(RedPoint.ROOT, Handler.create(null, fail, null, false))
  GRedPoint.check(RedPoint.ROOT)
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_MAILITEM)).toBe(0)
  frame()
  // The two working listeners still get their counts, 3 and 1.
  expect(seen.filter(([, count]) => count)).toHaveLength(2)
  // At least two entries: one from the check, one from the listener.
  expect(log.mock.calls.length).toBeGreaterThan(1)
})

it('clears all counts when the player leaves, also those set by screens', () => {
  GRedPoint.check(RedPoint.ROOT)
  // No check is registered for this key here, so only the logout can take its 2 away again.
  GRedPoint.changeRedPointCnt(RedPoint.MODULE_TASKPANEL_QUEST, 2)
  frame()
  seen.length = 0
  GEvent.dispatch('EVENT_LOGIN_OUT')
  frame()
  expect(seen).toEqual([
    [RedPoint.MODULE_YEWAI, 0],
    [RedPoint.MODULE_ACTDIG, 0],
  ])
  // The root sums up everything below it, so 0 proves that the count set by hand is gone too.
  expect(GRedPoint.getRedPointCnt(RedPoint.ROOT)).toBe(0)
})
