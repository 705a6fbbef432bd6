import { expect, test, vi } from 'vitest'
import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'
import { moFaZhenHub } from './moFaZhenHub'

const pool = new MyMoFaZhenDataPool()
Object.assign(GData, { myMoFaZhenDataPool: pool, myUserInfoPool: { isLogin: true } })
const event = vi.spyOn(GEvent, 'dispatch')

const equip = { id: 1, equipId: 101, fixed_attr: [], random_attr: [], clone_attr: [] }
const summoned = { equip, is_summon: 1, is_replace: 0, is_auto: 0 } as unknown as SummonEquip

test('what pieces from the server set off', () => {
  const raised = (isAuto: boolean, ...equip: SummonEquip[]) => {
    event.mockClear()
    pool.init()
    Object.assign(pool, { isAuto, autoSummonSetting1_summonnum: 2 })
    moFaZhenHub.RespEquipGain!({ equip })
    return event.mock.calls.map(([name]) => name)
  }
  const auto = { ...summoned, is_auto: 1 }
  const replaced = { ...summoned, is_replace: 1 }
  const old = { ...summoned, is_summon: 0 }

  expect(raised(false, summoned)).toEqual(['EVENT_ZHAOHUAN_DONGHUA'])
  expect(raised(false, auto)).toEqual(['EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW'])
  expect(raised(false, replaced)).toEqual(['EVENT_REFRESH_EQUIP'])
  expect(raised(false, old)).toEqual(['EVENT_GET_EQUIP'])
  expect(raised(false)).toEqual(['EVENT_GET_EQUIPREMOVE'])
  // A gift joins a piece that has been shown.
  raised(false, summoned)
  event.mockClear()
  moFaZhenHub.RespEquipGain!({ equip: [summoned, old] })
  expect(event.mock.calls.map(([name]) => name)).toEqual(['EVENT_REFRESH_EQUIP'])

  expect(raised(true, auto, auto)).toEqual(['EVENT_ZHAOHUAN_DONGHUA'])
  expect(raised(true, auto)).toEqual(['EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW'])
  expect(raised(true, replaced, auto)).toEqual(['EVENT_REFRESH_EQUIP'])
  expect(raised(true)).toEqual(['EVENT_MOFAZHEN_SUMMONTIME'])
  expect(raised(true, old, auto)).toEqual(['EVENT_OFFAUTOZHAOHUAN', 'EVENT_GET_EQUIP'])
  expect(pool.isAuto).toBe(false)
})

test('a decided piece no longer shows, until the server refuses or takes it off another place', () => {
  const answer = (...ids: number[]) =>
    pool.onRespEquipGain({ equip: ids.map(id => ({ ...summoned, equip: { ...equip, id } as never })) })
  const shown = () => pool.newEquipData.map(({ id }) => id)
  pool.init()
  answer(1)
  pool.decide(1)
  pool.decide(7)
  expect(shown()).toEqual([])
  // Piece 1 is worn, and 7, which it replaced, is sold already: the server just has not got that far.
  answer(7)
  expect(shown()).toEqual([])
  answer()
  answer(1, 2)
  expect(shown()).toEqual([1, 2])
  pool.decide(1)
  pool.recall()
  expect(shown()).toEqual([1, 2])
})
