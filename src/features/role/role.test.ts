import { expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { userHub } from '../../common/userHub'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { role } from './feature'

GData.addPools(role.pools!)
const { RespUniform, RespEquipSkinUse } = role.hub!

it('tells of another power, but not of the first', () => {
  startPlayer({ RoleUpgrade: {} })
  const told = vi.fn()
  GEvent.on('EVENT_ROLE_BATTTLE_UPDATE', null, told)
  for (const battle of [100, 100, 130]) userHub.RespBattle!({ battle })
  expect(told).toHaveBeenCalledTimes(1)
  expect([GData.myRoleDataPool.lastBattleEffe, GData.myRoleDataPool.curBattleEffe]).toEqual([100, 130])
})

it('keeps a title, and one look a slot', () => {
  startPlayer({ RoleUpgrade: {} })
  RespUniform!({ title_cur: 4, role_avatar_cur: 2, avatar_frame_cur: 3 })
  RespUniform!({ title_cur: 0, role_avatar_cur: 0, avatar_frame_cur: 1 })
  expect(GData.myRoleDataPool.roleInfocur).toEqual({ titleCur: 4, roleAvatarCur: 0, avatarFrameCur: 1 })
  const look = (slot: number, equip_id: number) => ({ slot, equip_id })
  RespEquipSkinUse!({ skins: [look(1, 104), look(2, 204)] })
  RespEquipSkinUse!({ skins: [look(1, 0)] })
  expect(GData.myRoleDataPool.curUseEquipSkin).toEqual([look(2, 204), look(1, 0)])
})
