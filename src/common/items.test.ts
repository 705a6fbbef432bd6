/*
 * Checks how the bag compares prices, how items get their descriptions, and which events a change
 * of coins raises. Each test starts from the same small tables and a player who owns 100 of item
 * 1, so the expected values below depend on the rows and coins set up here.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { ItemClazz } from '../tables'
import { startPlayer } from './testing'
import { userHub } from './userHub'

const item = (itemclazz: number, itemid: number, count = 1) => ({ itemclazz, itemid, count })

beforeEach(() => {
  startPlayer({
    Item: {
      1: { id: 1, _name: '金币', icon: 'jinbi', quality: 1 },
      5: { id: 5, red_check: '5' },
      8: { id: 8, red_check: '0|5' },
      12: { id: 12, red_check: '12' },
    },
    CustomEquip: { 4: { id: 4, equip_id: 40, quality: 0 }, 5: { id: 5, equip_id: 41, quality: 2 } },
    Equip: { 40: { id: 40, _name: '木剑', quality: 3, buwei: 1 } },
    CustomServitor: { 1: { id: 1, _name: '石魔', skin: '1|7', quality: 2 }, 2: { id: 2, skin: '1|8' } },
    ServitorSkinBody: { 7: { id: 7, servitor_head: 70 } },
    Portrait: { 70: { id: 70, image: 'shimo_7' } },
  })
  GData.myUserInfoPool.onRespCoin({ coins: [{ id: 1, num: 100 }] })
})

it('a price is paid with the count under its id, and the first one that is short is returned', () => {
  const bag = GData.myBagInfoPool
  const diamonds = item(ItemClazz.PROB, 2, 1)
  expect(bag.checkItemsEnough([item(1, 1, 100), item(1, 2, 0)])).toBe(null)
  // 100 of item 1 is just enough, so the missing diamond is the first shortage and the 101 after
  // it is not reported. `toBe` demands the same object, not a copy.
  expect(bag.checkItemsEnough([item(1, 1, 100), diamonds, item(1, 1, 101)])).toBe(diamonds)
  expect(bag.checkItemsEnough([])).toBe(null)
  // For the same request of 7, `getItemInfo` answers with the owned 100 and `getItemStaticInfo`
  // keeps the 7.
  expect([bag.getItemInfo(item(1, 1, 7))?.count, bag.getItemStaticInfo(item(1, 1, 7))?.count]).toEqual([
    100, 7,
  ])
  expect(bag.getItemInfo(item(ItemClazz.FAIRY, 1))).toBe(null)
})

it('items are described by the table of their class', () => {
  const describe = (clazz: number, id: number) => GData.myBagInfoPool.getItemStaticInfo(item(clazz, id))
  expect(describe(2, 1)).toMatchObject({ name: '金币', icon: 'jinbi', getway: [], itemclazz: 2 })
  // The piece has quality 0, so the description takes 3 from its `Equip` row, while `cfg` keeps
  // the 0.
  expect(describe(ItemClazz.EQUIP, 4)).toMatchObject({
    name: '木剑',
    quality: 3,
    cfg: { quality: 0, equipId: 40 },
  })
  expect(describe(ItemClazz.EQUIP, 5)).toBe(null)
  // The picture is found in steps: skin 1|7 gives body 7, its head is portrait 70, and that row
  // holds shimo_7. Servitor 2 has body 8, which has no row, so the whole description is null.
  expect(describe(ItemClazz.SHIMO, 1)).toMatchObject({ name: '石魔', icon: 'shimo_7', desc: '石魔' })
  expect(describe(ItemClazz.SHIMO, 2)).toBe(null)
  expect(describe(ItemClazz.PROB, 99)).toBe(null)
})

it.each([
  [[1], ['']],
  [[99, 1], ['']],
  [[5], []],
  [[8], ['']],
  [[12], ['_YUANSHI']],
  [
    [1, 12],
    ['_YUANSHI', ''],
  ],
  [[], []],
])('a change of the items %j is reported to the functions that show them', (ids, events) => {
  const raised: string[] = []
  vi.spyOn(GEvent, 'dispatch').mockImplementation(event => void raised.push(event))
  userHub.RespCoin!({ coins: ids.map(id => ({ id, num: 3 })) })
  // Compares number and order too: items 99 and 1 together raise one plain event, and for 1 and 12
  // the event with the suffix comes first.
  expect(raised).toEqual(events.map(suffix => `EVENT_ROLE_RES_UPDATE${suffix}`))
})
