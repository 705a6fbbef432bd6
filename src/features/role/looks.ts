import type { PortraitEntry } from '../../common/icons/IconTouXiang'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import type { MyAttrData, Row } from '../../tables'

/** A title, a fashion or a portrait frame. */
export interface Look<Cfg extends LookRow = LookRow> {
  cfg: Cfg
  /** The server's data about the look; null until the player has had it. */
  msg: { id: number; expire_time: number } | null
  /** Whether the hero wears the look. */
  cur: boolean
}

export interface LookRow {
  readonly id: number
  readonly quality: number
  readonly attr: readonly MyAttrData[]
  /** `Getway` rows: the sources of the look. */
  readonly getway: readonly number[]
}

/** Whether the player has the look and it hasn't expired. */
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

/** The look of a piece of equipment. `isGet` is true if the player has unlocked it. */
export interface EquipLook {
  cfg: Row<'Equip'>
  isGet: boolean
}

/** The entry for no look: shows the equipment that the hero really wears. */
export const noEquipLook: EquipLook = {
  cfg: { id: 0, name: '-1', buwei: -1, icon: '-1', quality: 1, avatar: '-1' },
  isGet: true,
}

/** Marks titles, fashions or frames as seen, so that they no longer count as new. */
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

/** Whether the player can wear the look, but hasn't seen it yet. */
export const isNew = (look: Look) => isValid(look) && GData.myRoleDataPool.isRoleRedPointId(look.cfg.id)

export const isNewPortrait = ({ hold, data }: PortraitEntry) =>
  hold && GData.myRoleDataPool.isRoleTouXiangRedPointId(data.id)
