/*
 * Checks that `call` passes name and text to `globalThis.hostApp`, looked up at each call, and
 * gives an empty text without it.
 */
import { afterEach, expect, test } from 'vitest'
import { host } from './hostBridge'

afterEach(() => {
  globalThis.hostApp = undefined
})

test('without a host, calls return nothing', async () => {
  expect(host.present).toBe(false)
  expect(await host.call('getGameConfig')).toBe('')
})

test('calls reach the host by name', async () => {
  globalThis.hostApp = { call: (name, text) => `${name}:${text}` }
  expect(await host.call('share', '{"a":1}')).toBe('share:{"a":1}')
})
