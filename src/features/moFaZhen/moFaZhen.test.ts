import { expect, test } from 'vitest'
import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'

const pool = new MyMoFaZhenDataPool()
Object.assign(GData, { myMoFaZhenDataPool: pool, myUserInfoPool: { isLogin: true } })

const equip = { id: 1, equipId: 101, fixed_attr: [], random_attr: [], clone_attr: [] }
const summoned = { equip, is_summon: 1, is_replace: 0, is_auto: 0 } as unknown as SummonEquip

test('a piece stays hidden after a decision, until the server refuses the decision or offers the piece again', () => {
  const answer = (...ids: number[]) =>
    pool.onRespEquipGain({ equip: ids.map(id => ({ ...summoned, equip: { ...equip, id } as never })) })
  const shown = () => pool.newEquipData.map(({ id }) => id)
  pool.init()
  answer(1)
  pool.decide(1)
  pool.decide(7)
  expect(shown()).toEqual([])
  // The player has put on piece 1 and sold piece 7, which it replaced. The server has handled only the first request so
  // far.
  answer(7)
  expect(shown()).toEqual([])
  answer()
  answer(1, 2)
  expect(shown()).toEqual([1, 2])
  pool.decide(1)
  pool.decide(2)
  pool.recall(1)
  expect(shown()).toEqual([1])
})
