/*
 * Captures the console and checks where GLog sends each kind of text: console, host or cache.
 * Switches, host and cache are static, so they are reset around each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GLog } from './GLog'

const kinds = ['log', 'info', 'warn', 'error', 'trace'] as const
let written: string[]

beforeEach(() => {
  written = []
  // Keeps only the first argument; further values, such as the calling line, are found in the
  // spy's calls.
  for (const kind of kinds) vi.spyOn(console, kind).mockImplementation(text => written.push(text))
  GLog.clearLogCache()
})

afterEach(() => {
  vi.restoreAllMocks()
  GLog.LOG_ENABLE = GLog.LOG_NET = true
  GLog.toHost = undefined
})

function logAll() {
  GLog.logD('debug')
  GLog.logW('warning')
  GLog.logE('error')
  GLog.logTrace('trace')
  GLog.logNet('net')
  GLog.dump(1)
  GLog.logSDK('sdk')
  GLog.logFramework('framework')
  GLog.logSys('system')
}

test('ordinary players see only the texts that are always written', () => {
  GLog.LOG_ENABLE = false
  logAll()
  // The SDK text has its own switch, so `LOG_ENABLE` doesn't stop it. The last two skip the cache.
  expect(written).toEqual(['========>SDK日志:sdk', 'framework', 'system'])
  expect(GLog.logCache).toEqual(['sdk'])
})

test('the host receives all texts except system ones', () => {
  const toHost = vi.fn()
  GLog.toHost = toHost
  GLog.LOG_NET = false
  logAll()
  expect(written).toEqual(['system'])
  expect(toHost.mock.calls.flat()).toEqual([
    'debug',
    'warning',
    'error',
    'trace',
    '- "<var>" = 1\n',
    '========>SDK日志:sdk',
    'framework',
  ])
})

test('the reason of an error is part of the text', () => {
  const toHost = vi.fn()
  GLog.toHost = toHost
  GLog.logE('failed', new Error('no strength'))
  // The dot doesn't match a line break, so the first stack line itself must name this file.
  expect(toHost.mock.calls[0]![0]).toMatch(/^failed\nError: no strength\n.*GLog\.test\.ts/)
  expect(GLog.logCache[0]).toContain('no strength')
})

test('a warning names the line that raised it', () => {
  // The caller is entry 3 of the stack, after the heading, `getCallFuncLine` and `logW`. A helper
  // in between would shift it.
  GLog.logW('careful')
  expect(vi.mocked(console.warn).mock.calls[0]?.at(-1)).toContain('GLog.test.ts')
})

test('the cache keeps the last 1001 texts', () => {
  // At 1001 texts the oldest goes before the next is added, so text 1002 pushes out '1'.
  for (let line = 1; line <= 1002; line++) GLog.logD(String(line))
  expect([GLog.logCache.length, GLog.logCache[0]]).toEqual([1001, '2'])
})

test('a dump aligns its members, stops at its depth, and masks secrets', () => {
  GLog.dump(
    { b: 1, aa: 'x', token: 'secret', deep: { reToken: 'secret', more: {} }, none: null },
    'RespLogin',
    2,
  )
  // The outer object counts as level 1 and `deep` as level 2, so `more` is cut off. Names are
  // sorted, and padded to the longest in their own object.
  expect(GLog.logCache[0]).toBe(`- "RespLogin" = {
-     "aa"    = "x"
-     "b"     = 1
-     "deep"  = {
-         "more"    = *MAX NESTING*
-         "reToken" = "***"
-     }
-     "none"  = {
-     }
-     "token" = "***"
- }
`)
})
