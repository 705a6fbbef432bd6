import type { PortraitEntry } from '../../common/icons/IconTouXiang'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import type { MyAttrData, Row } from '../../tables'

/** A title, a fashion or a portrait frame. */
export interface Look<Cfg extends LookRow = LookRow> {
  cfg: Cfg
  /** What the server says of it; nothing until the player has had it. */
  msg: { id: number; expire_time: number } | null
  /** He wears it. */
  cur: boolean
}

export interface LookRow {
  readonly id: number
  readonly quality: number
  readonly attr: readonly MyAttrData[]
  /** Rows of Getway: where it comes from. */
  readonly getway: readonly number[]
}

/** He has it, and its time is not over. */
export const isValid = ({ msg }: Look) =>
  !!msg && (msg.expire_time < 0 || GServer.getCountDown(msg.expire_time) > 0)

const nothing = {
  id: 0,
  quality: 5,
  attr: [1, 2, 3, 4].map(id => ({ id, value: 0 })),
  getway: [],
  red_check: [],
  limited_time: 0,
}

export const noFashion: Row<'Avatar'> = {
  ...nothing,
  body_id: 'skin1',
  weapon_id: 'weapon1',
  dun_id: 'dun1',
  avatar_name: '',
  fashion_desc: '',
  avatar_icon: '',
  pic_name: '-1',
}

export const noFrame: Row<'AvatarFrame'> = {
  ...nothing,
  frame_name: '',
  frame_desc: '',
  frame_icon: '',
  pic_name: 'touxiangkuang_0',
}

/** The look of a piece of equipment that the player can show. */
export interface EquipLook {
  cfg: Row<'Equip'>
  isGet: boolean
}

/** Shows what he really wears. */
export const noEquipLook: EquipLook = {
  cfg: { id: 0, name: '-1', buwei: -1, icon: '-1', quality: 1, avatar: '-1' },
  isGet: true,
}

/** The player has looked at titles, fashions or frames of his: they are new no longer. */
export function seeLooks(...ids: number[]) {
  if (!ids.length) return
  const pool = GData.myRoleDataPool
  for (const id of ids) pool.addRoleRedPointId(id)
  GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.ROLE, { id: pool.roleRedPointId })
  GEvent.dispatch('EVENT_ROLE_REDPOINTREFRESH')
}

export function seePortraits(...ids: number[]) {
  if (!ids.length) return
  const pool = GData.myRoleDataPool
  for (const id of ids) pool.addRoleTouXiangRedPointId(id)
  GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.TOUXIANG, { id: pool.roleTouXiangRedPointIdList })
  GEvent.dispatch('EVENT_ROLE_REDPOINTREFRESH')
}

/** He can wear it, and has not looked at it yet. */
export const isNew = (look: Look) => isValid(look) && GData.myRoleDataPool.isRoleRedPointId(look.cfg.id)

export const isNewPortrait = ({ hold, data }: PortraitEntry) =>
  hold && GData.myRoleDataPool.isRoleTouXiangRedPointId(data.id)
