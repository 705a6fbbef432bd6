/*
 * Tests the garden's pool and its red point without any panel. Each test starts from small tables
 * and a bag of four fairies, then plays the server by handing messages to the pool or the hub. The
 * cases cover the yield, the unconfirmed choice of fairies, the red point and the count of draws
 * until a promised prize.
 */
import { beforeEach, expect, it } from 'vitest'
import type { Fairy, RespGardenData } from '#gen/proto'
import { startPlayer } from '../../../common/testing'
import { GData } from '../../../core/GData'
import { GServer } from '../../../core/GServer'
import type { RedPointCheck } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { fairy as fairies } from '../../fairy/feature'
import { garden as feature } from './feature'

const pool = feature.pools!.myFairyActDataPool!
// The garden finds the player's fairies through GData.myFairyDataPool, so the pools of both
// features are needed.
GData.addPools({ ...fairies.pools!, ...feature.pools! })

const fairy = (id: number, tid: number, rank = 1): Fairy => ({
  id,
  tid,
  level: 1,
  rank,
  rank_attr: [],
  refund: [],
})
/**
 * Changes only the given fields of the last data, except that unlock_slots goes back to 2 unless
 * it is given.
 */
const tell = (fields: Partial<RespGardenData>) =>
  pool.onRespGardenData({ ...pool.gardenData, unlock_slots: 2, ...fields })
const ids = (list: { msg: Fairy }[]) => list.map(({ msg }) => msg.id)

beforeEach(() => {
  startPlayer({
    RoleUpgrade: {},
    Config: { 89: { parameter: '0#50' } },
    Garden: { 1: { top_limit: 100 } },
    GardenTask: { 1: {}, 2: {}, 3: {}, 4: {} },
    GardenGift: {},
    GardenRanking: {},
    GardenRoulette: {},
    Fairy: { 1: { id: 1, quality: 2 }, 2: { id: 2, quality: 4 }, 3: { id: 3, quality: 6 } },
    FairyRank: { 1: { quality: 2, garden_add: 3 }, 2: { quality: 4, garden_add: 4 } },
    FairyDevelopConsume: { 1: { garden_output: 10000 }, 2: { garden_output: 15000 } },
  })
  // Follows startPlayer, as the entries take their quality from its tables. The qualities of 11 to
  // 14 are 2, 4, 6 and 2.
  fairies.hub!.RespFairy!({ fairy_bag: [fairy(11, 1), fairy(12, 2, 2), fairy(13, 3), fairy(14, 1, 2)] })
})

it('the yield counts the fairies in the garden by quality and rank, and ignores an unconfirmed choice', () => {
  tell({ fairies_puton: [11, 12, 13] })
  // Fairy 11 yields 3 at rank 1, and 12 yields 4 times 1.5 at rank 2. Fairy 13 has quality 6,
  // which has no FairyRank line here, and adds nothing.
  expect([ids(pool.gatherers), pool.getCurEffic()]).toEqual([[11, 12, 13], 3 + 4 * 1.5])
  pool.updateLocalFairyData()
  pool.fairyUnDispatch(pool.gatherers[1]!)
  expect([ids(pool.fairyDispatchedList), pool.getCurEffic()]).toEqual([[13, 11], 9])
})

it('new data keeps an unconfirmed choice, but fairies who are gone drop out', () => {
  tell({ fairies_puton: [11, 12] })
  pool.updateLocalFairyData()
  const [third, , fourth] = [2, 0, 3].map(at => GData.myFairyDataPool.fairyOwnList[at]!)
  // Both seats are taken by 11 and 12, so 13 must wait until 11 has been removed.
  expect(pool.fairyDispatch(third!)).toBe(false)
  pool.fairyUnDispatch(pool.gatherers[0]!)
  expect(pool.fairyDispatch(third!)).toBe(true)
  tell({ unlock_slots: 3, fairies_puton: [11, 12], value: 40 })
  expect(pool.fairyDispatch(fourth!)).toBe(true)
  // Sorted by quality 6, 4 and 2, not by the order of choosing. Fairy 11 stays out although the
  // new data still seats her.
  expect(ids(pool.fairyDispatchedList)).toEqual([13, 12, 14])
  fairies.hub!.RespFairyRemove!({ id: [13] })
  expect([ids(pool.fairyDispatchedList), ids(pool.fairyUnDispatchedList)]).toEqual([[12, 14], [11]])
})

// The quick prices are 0 and 50, so only the first gathering is free; after two, the index finds
// no price at all.
it.each<[string, Partial<RespGardenData>, boolean]>([
  ['nothing', { fairies_puton: [11, 12], quick_gather_num: 1 }, false],
  ['a free gather', { fairies_puton: [11, 12], quick_gather_num: 0 }, true],
  ['none left', { fairies_puton: [11, 12], quick_gather_num: 2 }, false],
  ['an empty seat', { fairies_puton: [11], quick_gather_num: 1 }, true],
  ['no seat for nobody', { unlock_slots: 5, fairies_puton: [11, 12, 13, 14], quick_gather_num: 1 }, false],
  ['a full store', { fairies_puton: [11, 12], quick_gather_num: 1, value: 100 }, true],
])('its red point tells of %s', (_, fields, isOn) => {
  const check = feature.redPoints![RedPoint.MODULE_ACTFAIRY_GARDEN] as RedPointCheck
  tell(fields)
  // The red point is off when the event is over, and while its ranks are being settled.
  for (const hours of [0, 40]) {
    // A deadline that is now or 40 hours ahead keeps the point off whatever the fields say; 100
    // seconds ahead lets them decide.
    pool.deadline = GServer.systemTime + hours * 3600
    expect(check.isOn()).toBeFalsy()
  }
  pool.deadline = GServer.systemTime + 100
  expect(check.isOn()).toBe(isOn)
})

it('after a grand prize, the draws until the next promised one start at 100 again', () => {
  const left = [7, 0, -1, undefined].map(reserve => {
    pool.onLottery([], reserve)
    return pool.curReserveNum
  })
  expect(left).toEqual([7, 100, 100, 100])
})
