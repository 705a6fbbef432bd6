/*
 * Checks which layers the dig lists around the current one, using a table of 240 layers whose rows
 * hold only an id.
 */
import { expect, test } from 'vitest'
import { startPlayer } from '../../../common/testing'
import { MyActDigDataPool } from './MyActDigDataPool'

test('six layers are shown, the current one among them', () => {
  const layers = Array.from({ length: 240 }, (_, index) => [index + 1, { id: index + 1 }])
  startPlayer({ Caving: Object.fromEntries(layers) })
  const pool = new MyActDigDataPool()
  const first = (level: number) => {
    pool.onRespDigLevel({ level, slots: [] })
    const ids = pool.getDigShowList().map(({ id }) => id)
    expect(ids).toEqual([0, 1, 2, 3, 4, 5].map(place => ids[0]! + place))
    return ids[0]
  }
  // Up to three layers come before the current one, so 5 starts at 2 and 237 at 234. Levels 0 and
  // 1 are held at 1, and 240 at 235, so that six rows remain.
  expect([0, 1, 4, 5, 237, 238, 240].map(first)).toEqual([1, 1, 1, 2, 234, 235, 235])
})
