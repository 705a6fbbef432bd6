import { expect, it } from 'vitest'
import { journey } from './feature'

it('a gift that was taken stays taken: the server may tell only what is new', () => {
  const pool = journey.pools!.myJourneyDataPool!
  for (const dealed of [[3, 5], [5, 8], []]) pool.onRespFuncReward({ dealed })
  expect(pool.dealed).toEqual([3, 5, 8])
})
