import { expect, test } from 'vitest'
import { ModuleCalls } from './ModuleCalls'

test('calls wait in their order, and a double tap is one call', () => {
  const calls = new ModuleCalls()
  const open = (...args: unknown[]) => calls.add({ funName: 'openPanel', args })
  open('MailPanel', { param: { id: 1 } })
  open('MailPanel', { param: { id: 1 } })
  open('MailPanel', { param: { id: 2 } })
  open('MailDetailPanel', {})
  open('MailPanel', {})
  calls.add({ args: [] })
  expect([...calls].map(({ args }) => args)).toEqual([
    ['MailPanel', { param: { id: 1 } }],
    ['MailPanel', { param: { id: 2 } }],
    ['MailDetailPanel', {}],
    ['MailPanel', {}],
    [],
  ])
})
