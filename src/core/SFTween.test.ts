/*
 * Advances the engine's clock by hand to check how tweens follow each other, how a kill affects a
 * chain, and when a curve moves.
 */
import { expect, test } from 'vitest'
import { clock } from '../engine/clock'
import { Handler } from './Handler'
import { SFTween } from './SFTween'

test('a second tween starts where the first one has left its target, and the completion waits for it', () => {
  const card = { x: 100 }
  const ends: string[] = []
  const first = SFTween.To(card, { x: 50 }, 200).Call(Handler.create(null, () => ends.push('replaced')))
  // `Next` takes the completion callback of the first tween, so "replaced" is not recorded.
  first.Next(card, { x: 100 }, 200).Call(Handler.create(null, () => ends.push('end')))
  clock.advance(200)
  expect(card.x).toBe(50)
  clock.advance(100)
  // Half of the second tween has passed: halfway from 50 to 100 is 75.
  expect([card.x, ends]).toEqual([75, []])
  // The first tween has already ended, so killing it leaves the second one running.
  first.Kill(true)
  clock.advance(100)
  expect([card.x, ends]).toEqual([100, ['end']])
})

test('a tween killed before its turn never starts', () => {
  const card = { x: 0 }
  // `Kill` acts on the tween returned by `Next`; the first one still runs to 10.
  SFTween.To(card, { x: 10 }, 100).Next(card, { x: 0 }, 100).Kill()
  clock.advance(100)
  clock.advance(100)
  expect(card.x).toBe(10)
})

test('a curve is started by the caller and ends at its last point', () => {
  const points: number[][] = []
  const coin = { setPosition: (x: number, y: number) => points.push([x, y]) }
  const flight = SFTween.bezierTo(coin, 100, { x: 0, y: 0 }, { x: 50, y: 100 }, { x: 100, y: 0 })
  clock.advance(50)
  expect(points).toEqual([])
  flight.start()
  clock.advance(50)
  clock.advance(50)
  // Halfway, both coordinates are 50: x is 0.5 * 50 + 0.25 * 100, and y is 0.5 * 100.
  expect(points).toEqual([
    [50, 50],
    [100, 0],
  ])
})
