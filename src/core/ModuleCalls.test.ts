/*
 * Checks which calls a `ModuleCalls` queue keeps: first arrivals in their order, without repeats
 * of equal content, and nothing from before `forget`.
 */
import { expect, test } from 'vitest'
import { ModuleCalls } from './ModuleCalls'

test('calls keep their order, and a double tap is one call', () => {
  const calls = new ModuleCalls()
  const open = (...args: unknown[]) => calls.add({ funName: 'openPanel', args })
  open('MailPanel', { param: { id: 1 } })
  // A new object literal each time, so the repeat is dropped by content, not by identity.
  open('MailPanel', { param: { id: 1 } })
  open('MailPanel', { param: { id: 2 } })
  open('MailDetailPanel', {})
  open('MailPanel', {})
  // It has no `funName` key, so it equals none of the calls above.
  calls.add({ args: [] })
  expect([...calls].map(({ args }) => args)).toEqual([
    ['MailPanel', { param: { id: 1 } }],
    ['MailPanel', { param: { id: 2 } }],
    ['MailDetailPanel', {}],
    ['MailPanel', {}],
    [],
  ])
})

test('forgotten calls do not run, and new ones do', () => {
  const calls = new ModuleCalls()
  calls.add({ args: ['before'] })
  calls.forget()
  expect([[...calls], calls.isForgotten]).toEqual([[], true])
  calls.add({ args: ['after'] })
  expect([[...calls].length, calls.isForgotten]).toEqual([1, false])
})
