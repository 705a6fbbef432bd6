/*
 * Tests the role pool, the hub handlers and the red dots together, without a server: the handlers
 * are called directly with messages, and the pool and the checks are read afterwards. Each test
 * first calls `startPlayer` with the same small tables.
 */
import { expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { userHub } from '../../common/userHub'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { RedPoint } from '../../hud/RedPoint'
import { role } from './feature'
import { isValid } from './looks'

GData.addPools(role.pools!)
const { RespUniform, RespEquipSkinUse, RespEquipSkin, RespTitle, RespAvatar } = role.hub!

const piece = { name: '', icon: 'weapon1', quality: 1, buwei: 1, avatar: 'weapon1' }
/**
 * Builds a table keyed by id: `rows({ quality: 1 }, 3, 4)` gives entries 3 and 4, each with its
 * own id and quality 1.
 */
const rows = (fields: object, ...ids: number[]) => Object.fromEntries(ids.map(id => [id, { id, ...fields }]))
const tables = {
  RoleUpgrade: {},
  Title: rows({ quality: 1 }, 3, 4),
  Avatar: rows({ quality: 1 }, 103),
  AvatarFrame: rows({ quality: 1 }, 201),
  Portrait: rows({ typp: 1 }, 1, 2),
  Equip: {
    ...rows(piece, 101, 102, 103),
    ...rows({ ...piece, buwei: 2 }, 201),
    ...rows({ ...piece, avatar: '-1' }, 104),
  },
}
const isOn = (key: RedPoint) => {
  const check = role.redPoints![key]!
  return 'isOn' in check && check.isOn()
}

it('a change of power raises an event, but the first value does not', () => {
  startPlayer(tables)
  const told = vi.fn()
  GEvent.on('EVENT_ROLE_BATTTLE_UPDATE', null, told)
  // The first 100 only sets the value, the second changes nothing, and 130 is the one real change.
  for (const battle of [100, 100, 130]) userHub.RespBattle!({ battle })
  expect(told).toHaveBeenCalledTimes(1)
  expect([GData.myRoleDataPool.lastBattleEffe, GData.myRoleDataPool.curBattleEffe]).toEqual([100, 130])
})

it('the looks that the hero wears are marked, and the previous ones no longer', () => {
  startPlayer(tables)
  const pool = GData.myRoleDataPool
  const worn = () =>
    [pool.roleTitleInfoList, pool.roleAvatarInfoList, pool.roleAvatarFrameInfoList].map(looks =>
      looks.filter(({ cur }) => cur).map(({ cfg }) => cfg.id),
    )
  RespUniform!({ title_cur: 4, role_avatar_cur: 103, avatar_frame_cur: 201 })
  expect(worn()).toEqual([[4], [103], [201]])
  // Id 0 marks an entry among the fashions, but none among the titles. Frame 999 has no row, so
  // nothing is marked, though `roleInfocur` still keeps the number.
  RespUniform!({ title_cur: 0, role_avatar_cur: 0, avatar_frame_cur: 999 })
  expect(worn()).toEqual([[], [0], []])
  expect(pool.roleInfocur).toEqual({ titleCur: 0, roleAvatarCur: 0, avatarFrameCur: 999 })
})

it('a look is new if the player can wear it but has not seen it', () => {
  startPlayer(tables)
  const pool = GData.myRoleDataPool
  const [third, fourth] = pool.roleTitleInfoList
  // Expiry at the present moment leaves a countdown of 0, which is no longer valid; -1 never runs
  // out.
  RespTitle!({ titles: [{ id: 3, expire_time: GServer.systemTime }] })
  expect([isValid(third!), isOn(RedPoint.MODULE_ROLE_TITLE)]).toEqual([false, false])
  RespTitle!({ titles: [{ id: 4, expire_time: -1 }] })
  expect([isValid(fourth!), isOn(RedPoint.MODULE_ROLE_TITLE)]).toEqual([true, true])
  pool.addRoleRedPointId(4)
  expect(isOn(RedPoint.MODULE_ROLE_TITLE)).toBe(false)
  expect(isOn(RedPoint.MODULE_ROLE_AVATAR), 'none is never new').toBe(false)

  RespAvatar!({ avatars: [1, 2] })
  // The second message doesn't take portrait 2 away: ids are added to those already held.
  RespAvatar!({ avatars: [1] })
  expect(pool.roleTouXiangList.map(({ hold }) => hold)).toEqual([true, true])
  // Portrait 2 is still unseen, so the dot stays on.
  pool.addRoleTouXiangRedPointId(1)
  expect(isOn(RedPoint.MODULE_ROLE_TOUXIANG)).toBe(true)
})

it('each slot has one look, and unlocked looks are listed first', () => {
  startPlayer(tables)
  const pool = GData.myRoleDataPool
  const look = (slot: number, equip_id: number) => ({ slot, equip_id })
  RespEquipSkinUse!({ skins: [look(1, 104), look(2, 204)] })
  // The new entry for slot 1 replaces 104 and moves to the end, while slot 2 is untouched.
  RespEquipSkinUse!({ skins: [look(1, 0)] })
  expect(pool.curUseEquipSkin).toEqual([look(2, 204), look(1, 0)])
  RespEquipSkin!({ skins: [103] })
  RespEquipSkin!({ skins: [102] })
  // 102 comes before 103 although it was unlocked later. 104 is left out for its avatar of '-1',
  // and 201 because it belongs to slot 2.
  expect(pool.getEquipSkinBySlot(1).map(({ cfg, isGet }) => [cfg.id, isGet])).toEqual([
    [0, true],
    [102, true],
    [103, true],
    [101, false],
  ])
})
