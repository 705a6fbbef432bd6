/*
 * Runs share requests on a test player without a server, and checks how far each quest counts and
 * what a new day resets.
 */
import { expect, it } from 'vitest'
import { clock } from '../clock'
import { loadTables } from '../tables'
import { newPlayer } from '../testing'
import { faceBook } from './faceBook'
import { quest } from './quest'

loadTables()

it('each share counts for its own quest up to the target, and the daily quest starts again each day', () => {
  const player = newPlayer(clock, quest, faceBook)
  const counts = () => {
    const { list } = player.state.quests as { list: { id: number; count: number }[] }
    return [14001, 15001, 15002].map(id => list.find(quest => quest.id === id)?.count)
  }
  const share = (misc: number) => player.run(() => faceBook.requests!.ReqQuestShareOK!(player, { misc }))
  expect(counts()).toEqual([0, 0, 0])
  // The kinds get 2, 1 and 2 shares, but the counts end at 1, 1 and 2: a full quest ignores
  // further shares.
  for (const row of [1, 1, 2, 3, 3]) share(row)
  expect(counts()).toEqual([1, 1, 2])
  expect(() => share(9)).toThrow('Unknown thing to share')
  player.run(() => {
    player.state.ahead += 86400
  })
  player.catchUp()
  expect(counts()).toEqual([0, 1, 2])
})
