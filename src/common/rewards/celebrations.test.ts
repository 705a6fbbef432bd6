/*
 * Checks the order, holding and recovery of the celebration queue. Both tests share its module
 * state and `seen`, so the first must finish everything it queued before the second starts.
 */
import { expect, test } from 'vitest'
import { celebrations } from './celebrations'

const seen: string[] = []
let end = () => {}
const add = (text: string, name?: string) =>
  celebrations.add(onEnd => {
    seen.push(text)
    // Replaced whenever a celebration is shown, so `end()` finishes the latest one, and may itself
    // show the next.
    end = onEnd
  }, name)

test('celebrations come one after the other, each name once, and none while a screen holds them', () => {
  add('level')
  add('power 1', 'power')
  add('power 2', 'power')
  add('reward')
  expect(seen).toEqual(['level'])

  const [fight, wheel] = [{}, {}]
  celebrations.hold(fight)
  celebrations.hold(wheel)
  end()
  // `wheel` still holds the queue, so nothing may follow yet.
  celebrations.release(fight)
  expect(seen).toEqual(['level'])
  celebrations.release(wheel)
  expect(seen).toEqual(['level', 'power 1'])
  end()
  end()
  expect(seen).toEqual(['level', 'power 1', 'reward'])
})

test('a celebration that throws, or belongs to a player who has left, blocks nothing', () => {
  const fail = () => {
    throw new Error('no picture')
  }
  expect(() => celebrations.add(fail)).toThrow('no picture')
  add('first')
  add('forgotten')
  celebrations.forget()
  end()
  add('last')
  expect(seen.slice(-2)).toEqual(['first', 'last'])
})
