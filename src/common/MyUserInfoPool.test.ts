/*
 * Exercises the player's data pool by feeding it server messages directly and reading the answers
 * back through its public methods. Before each test a new player starts with small hand-written
 * tables, and the requests for stored client data are replaced by spies. The cases cover unlock
 * hints, unlocking, detection of new equipment slots and the reset between two players. Steps
 * within a test build on each other, so their order matters.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { RespLogin } from '#gen/proto'
import { GData } from '../core/GData'
import { GFun } from '../core/GFun'
import { CommonProxy } from '../net/CommonProxy'
import { decode, encode } from '../proto'
import { EquipType, FunctionUnLockType } from '../tables'
import type { MyUserInfoPool } from './MyUserInfoPool'
import { startPlayer } from './testing'

const { FAIRY, AUTOZHAOHUAN, CHAT } = FunctionUnLockType
let user: MyUserInfoPool
let mainQuest: { id: number } | null

beforeEach(() => {
  // Has to run before the new spies are set, since restoring afterwards would bring the real
  // requests back.
  vi.restoreAllMocks()
  vi.spyOn(CommonProxy, 'reqClientDataGet').mockReturnValue()
  vi.spyOn(CommonProxy, 'reqClientDataSet').mockReturnValue()
  mainQuest = null
  // The closure reads mainQuest at each call, so a test moves the player to another quest by plain
  // assignment.
  Object.assign(GData, { myTaskDataPool: { getMainTaskInfo: () => mainQuest } })
  user = startPlayer({
    RoleUpgrade: { 1: { id: 1 }, 2: { id: 2 }, 60: { id: 60 } },
    Unlock: {
      [FAIRY]: { id: FAIRY, _name: '精灵', task: 12, stage: 30, level: 9 },
      [AUTOZHAOHUAN]: { id: AUTOZHAOHUAN, _name: '自动', task: 12, stage: 0, level: 1 },
    },
    Task: { 10: { id: 10, order: 5 }, 12: { id: 12, order: 7 }, 13: { id: 13, order: 8 } },
    Notice: {
      120: { id: 120, _notice: '再完成{value}个任务' },
      121: { id: 121, _notice: '通过{value1}关开启{value2}' },
      122: { id: 122, _notice: '{value1}级开启{value2}' },
      339: { id: 339, _notice: '自动还差{value}个' },
    },
  })
})

it('a locked function names its requirement: a quest, else a stage, else a level', () => {
  const tip = (id = FAIRY) => user.getFunctionUnlockTips(id)
  mainQuest = { id: 10 }
  // Quest 10 has order 5 and the required quest 12 has order 7; the current quest counts too, so 7
  // - 5 + 1 = 3 remain. AUTOZHAOHUAN has its own wording here, but not in the quest-only text
  // below.
  expect([tip(), tip(AUTOZHAOHUAN)]).toEqual(['再完成3个任务', '自动还差3个'])
  expect(user.getFunctionUnLockTaskTips(AUTOZHAOHUAN)).toBe('再完成3个任务')
  mainQuest = { id: 12 }
  expect(tip()).toBe('再完成1个任务')
  // Order 8 lies past the required 7, so the quest condition is met and the stage comes next.
  mainQuest = { id: 13 }
  expect(tip()).toBe('通过30关开启精灵')
  expect(user.getFunctionUnLockTaskTips(FAIRY)).toBeUndefined()
  user.onRespStage({ stageId: 30 })
  expect(tip()).toBe('9级开启精灵')
  // CHAT has no row in the Unlock table above, which gives an empty text.
  expect(tip(CHAT)).toBe('')
})

it('a function is unlocked once the server has listed it, and stays so', () => {
  const toast = vi.spyOn(GFun, 'showMessage').mockReturnValue(undefined)
  const open = vi.fn()
  user.checkFunctionUnlock(FAIRY, open)
  expect([open.mock.calls.length, toast.mock.calls.length]).toEqual([0, 1])
  user.onRespUnlock({ is_new: 0, unlocked: [FAIRY] })
  // An empty list must not lock anything again, because messages only add ids.
  user.onRespUnlock({ is_new: 0, unlocked: [] })
  user.checkFunctionUnlock(FAIRY, open)
  expect([open.mock.calls.length, toast.mock.calls.length]).toEqual([1, 1])
})

const equip = (...slots: number[]) => {
  const message = { equip: slots.map(slot => ({ slot, equip: { equipId: 5 } })) }
  // The round trip through the encoder hands the pool a message as decoding really yields it.
  return user.onRespEquip(decode('RespEquip', encode('RespEquip', message)))
}
const seenSlots = (value: string) =>
  GData.mySettingInfoPool.onRespClientData({ data: [{ key: 'NEW_EQUIP', value }] })
const saved = () => vi.mocked(CommonProxy.reqClientDataSet).mock.calls.map(([[note]]) => note?.value)

it("a slot is new when it has never held a piece, as the server's note says", () => {
  user.onRespLogin({ last_logout_time: 0 } as RespLogin)
  expect(CommonProxy.reqClientDataGet).toHaveBeenCalledWith(['NEW_EQUIP'])
  // Without the server's note nothing is reported or saved, yet slots 1 and 2 are now held.
  expect([equip(1, 2), saved()]).toEqual([[], []])
  seenSlots('{"slot":[1,2,9]}')
  expect([equip(1, 9), saved()]).toEqual([[], []])
  // Slot 1 is already held, so only 3 and 4 are new. The saved note joins the seen slots with all
  // held ones, without duplicates.
  expect([equip(3, 1, 4), saved()]).toEqual([[3, 4], ['{"slot":[1,2,9,3,4]}']])
  expect([equip(3), saved().length]).toEqual([[], 1])
  expect(user.getSelfSkin()).toMatchObject({ armor: 5, weapon: 5, shield: 5, wing_skin: -1, fashion: 0 })
})

it('nothing of a player remains for the next one except the id that his settings are stored under', () => {
  // This reference is kept on purpose: the later checks show that the same object is updated and
  // then set to zero.
  const gold = user.getRes(1)
  const role = { uid: 77, sid: 3, name: '甲', avatar: '1', job: 1, vip: 4, level: 99 }
  user.onRespRole({ ...role, fruit_level: 0, equip_slot: [], knight_level: 0, create_time: 0 })
  user.onRespCoin({ coins: [{ id: 1, num: 500 }] })
  user.onRespUnlock({ is_new: 0, unlocked: [FAIRY] })
  user.onRespRoleAttr({ attr: [{ idx: 2, val: 8 }] })
  user.onRespRmbLimit({ chat: 600, legion_create: 0 })
  user.onRespPaidRmb({ rmb: 599 })
  user.onRespChallenge({ data: [{ group: 1, id: 1, gift_bought: 1, chapter_rewards: [] }] })
  equip(EquipType.WUQI)
  // Level 99 is capped at 60, the highest RoleUpgrade id. A total of 599 misses the chat limit of
  // 600, while a limit of 0 lets anyone found a legion.
  expect([user.level, gold.count, user.canChat(), user.canCreateGang()]).toEqual([60, 500, false, true])
  GData.initDynamicData()
  expect([user.uid, user.name, user.level, user.vip, gold.count, user.getAttr(2).value]).toEqual([
    77,
    '',
    0,
    0,
    0,
    0,
  ])
  // Chat is open again because the paid total is unknown after the reset, and -1 means that no
  // adventure data has arrived.
  expect([user.getFunctionUnlock(FAIRY), user.canChat(), user.isBuyShiMoRewards]).toEqual([false, true, -1])
  expect([user.getEquip(EquipType.WUQI), user.getRes(1)]).toEqual([undefined, gold])
})
