/*
 * Feeds several answers to the feature's own pool and checks the merged claims.
 */
import { expect, it } from 'vitest'
import { journey } from './feature'

it('a claimed gift stays claimed, as the server may send only new claims', () => {
  const pool = journey.pools!.myJourneyDataPool!
  // The repeated 5 must not appear twice, and the empty answer must erase nothing.
  for (const dealed of [[3, 5], [5, 8], []]) pool.onRespFuncReward({ dealed })
  expect(pool.dealed).toEqual([3, 5, 8])
})
