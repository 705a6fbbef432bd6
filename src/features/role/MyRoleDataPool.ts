import type {
  EquipSkinUsed,
  RespAvatar,
  RespAvatarFrame,
  RespBattle,
  RespEquipSkin,
  RespEquipSkinUse,
  RespKnightDailyReward,
  RespQueryRole,
  RespRenameFree,
  RespRoleAvatar,
  RespTitle,
  RespUniform,
} from '#gen/proto'
import { attrSupply } from '../../common/attributes'
import type { PortraitEntry } from '../../common/icons/IconTouXiang'
import { GData, type PlayerPool } from '../../core/GData'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { type MyAttrData, type Row, UnitAttrType } from '../../tables'
import { type EquipLook, type Look, type LookRow, noEquipLook, noFashion, noFrame } from './looks'

const nothingChosen = { titleCur: 0, roleAvatarCur: 0, avatarFrameCur: 0 }

/** The look with id 0 stands for none. The player always has it. */
const looksOf = <Cfg extends LookRow>(rows: readonly Cfg[]): Look<Cfg>[] =>
  rows.map(cfg => ({ cfg, msg: cfg.id ? null : { id: 0, expire_time: -1 }, cur: false }))

function take(looks: readonly Look[], records: readonly NonNullable<Look['msg']>[]) {
  for (const look of looks) look.msg = records.find(({ id }) => id === look.cfg.id) ?? look.msg
}

function putOn(looks: readonly Look[], worn: number) {
  for (const look of looks) look.cur = look.cfg.id === worn
}

/** The hero's power and his looks, and the latest data about another player. */
export class MyRoleDataPool implements PlayerPool {
  /** All looks in the order of their tables. The first fashion and the first frame stand for none. */
  roleTitleInfoList: Look<Row<'Title'>>[] = []
  roleAvatarInfoList: Look<Row<'Avatar'>>[] = []
  roleAvatarFrameInfoList: Look<Row<'AvatarFrame'>>[] = []
  roleTouXiangList: PortraitEntry[] = []
  /** Ids of the looks that the player has seen. Titles, fashions and frames never share an id. */
  roleRedPointId: number[] = []
  roleTouXiangRedPointIdList: number[] = []

  /** The hero's power, and (below) its previous value; -1 until the server has sent it. */
  curBattleEffe = -1
  lastBattleEffe = -1
  /** The title, fashion and portrait frame that the hero wears; 0 for none. */
  roleInfocur = { ...nothingChosen }
  /** Looks that are shown in place of the worn equipment, at most one per slot. */
  curUseEquipSkin: EquipSkinUsed[] = []
  /** Ids of the pieces of equipment whose looks the player has unlocked. */
  private readonly equipSkins = new Set<number>()
  /** Remaining free renames. */
  renameFreeNum = 0
  /** 1 if today's salary for the knight's rank has been claimed. */
  knightDailyRewardStatus = 0

  /** The other player that was looked up last. */
  roleOthersAllInfo?: RespQueryRole

  init() {
    const { sTitleDataPool, sAvatarDataPool, sAvatarFrameDataPool, sPortraitDataPool } = GData.aaa
    this.roleTitleInfoList = looksOf(sTitleDataPool.getLines())
    this.roleAvatarInfoList = looksOf([noFashion, ...sAvatarDataPool.getLines()])
    this.roleAvatarFrameInfoList = looksOf([noFrame, ...sAvatarFrameDataPool.getLines()])
    this.roleTouXiangList = sPortraitDataPool.getLines().map(data => ({ data, cur: false, hold: false }))
    this.roleRedPointId = []
    this.roleTouXiangRedPointIdList = []
    this.curBattleEffe = -1
    this.lastBattleEffe = -1
    this.roleInfocur = { ...nothingChosen }
    this.curUseEquipSkin = []
    this.equipSkins.clear()
    this.renameFreeNum = 0
    this.knightDailyRewardStatus = 0
    this.roleOthersAllInfo = undefined
  }

  onRespBattle({ battle }: RespBattle) {
    this.lastBattleEffe = this.curBattleEffe
    this.curBattleEffe = battle
  }

  onRespRenameFree({ free }: RespRenameFree) {
    this.renameFreeNum = free
  }

  onRespKnightDailyReward({ daily_reward_dealed }: RespKnightDailyReward) {
    this.knightDailyRewardStatus = daily_reward_dealed
  }

  // --- titles, fashions, frames and portraits

  onRespTitle({ titles }: RespTitle) {
    take(this.roleTitleInfoList, titles)
  }

  onRespRoleAvatar({ role_avatars }: RespRoleAvatar) {
    take(this.roleAvatarInfoList, role_avatars)
  }

  onRespAvatarFrame({ avatar_frames }: RespAvatarFrame) {
    take(this.roleAvatarFrameInfoList, avatar_frames)
  }

  onRespUniform({ title_cur, role_avatar_cur, avatar_frame_cur }: RespUniform) {
    this.roleInfocur = {
      titleCur: title_cur,
      roleAvatarCur: role_avatar_cur,
      avatarFrameCur: avatar_frame_cur,
    }
    putOn(this.roleTitleInfoList, title_cur)
    putOn(this.roleAvatarInfoList, role_avatar_cur)
    putOn(this.roleAvatarFrameInfoList, avatar_frame_cur)
  }

  /** Portraits are never lost, even if a message leaves them out. */
  onRespAvatar({ avatars }: RespAvatar) {
    for (const portrait of this.roleTouXiangList) portrait.hold ||= avatars.includes(portrait.data.id)
  }

  /** Marks the portrait that the player uses now. */
  onRespAvatarRefresh() {
    for (const portrait of this.roleTouXiangList)
      portrait.cur = String(portrait.data.id) === GData.myUserInfoPool.avatar
  }

  // --- new looks

  loadRoleRedPointIdData() {
    const notes = GData.mySettingInfoPool
    this.roleRedPointId = notes.getCustomCfg(MySettingInfoKey.ROLE).id ?? []
    this.roleTouXiangRedPointIdList = notes.getCustomCfg(MySettingInfoKey.TOUXIANG).id ?? []
  }

  isRoleRedPointId(id: number) {
    return id !== 0 && !this.roleRedPointId.includes(id)
  }

  isRoleTouXiangRedPointId(id: number) {
    return id !== 0 && !this.roleTouXiangRedPointIdList.includes(id)
  }

  addRoleRedPointId(id: number) {
    if (!this.roleRedPointId.includes(id)) this.roleRedPointId.push(id)
  }

  addRoleTouXiangRedPointId(id: number) {
    if (!this.roleTouXiangRedPointIdList.includes(id)) this.roleTouXiangRedPointIdList.push(id)
  }

  // --- looks of equipment

  onRespEquipSkin({ skins }: RespEquipSkin) {
    for (const id of skins) this.equipSkins.add(id)
  }

  onRespEquipSkinUse({ skins }: RespEquipSkinUse) {
    const kept = this.curUseEquipSkin.filter(({ slot }) => !skins.some(skin => skin.slot === slot))
    this.curUseEquipSkin = [...kept, ...skins]
  }

  getCurSlotEquipSkin(slot: number) {
    return this.curUseEquipSkin.find(skin => skin.slot === slot) ?? null
  }

  /** The entry for no look, then the unlocked looks, then the others. */
  getEquipSkinBySlot(slot: number): EquipLook[] {
    const looks = GData.aaa.sEquipDataPool
      .getLines()
      .filter(({ buwei, avatar }) => buwei === slot && avatar !== '-1')
      .map(cfg => ({ cfg, isGet: this.equipSkins.has(cfg.id) }))
    return [noEquipLook, ...looks.filter(({ isGet }) => isGet), ...looks.filter(({ isGet }) => !isGet)]
  }

  // --- attributes

  /**
   * The attributes of one of the three lists in the hero's window. `show_position` holds the list and the place in it.
   */
  getRoleAttrInfo(list: 1 | 2 | 3): MyAttrData[] {
    return GData.aaa.sBasicAttributeDataPool
      .getLines()
      .flatMap(({ id, show_position: [place] }) =>
        place?.[0] === list ? [{ id, order: place[1] ?? 0 }] : [],
      )
      .sort((a, b) => a.order - b.order)
      .map(({ id }) => GData.myUserInfoPool.getAttr(id))
  }

  /** The player's values of the attributes that every unit has. */
  getUserAllAttr(): MyAttrData[] {
    return attrSupply([]).map(({ id }) => GData.myUserInfoPool.getAttr(id))
  }

  // --- another player

  onRespQueryRole(message: RespQueryRole) {
    this.roleOthersAllInfo = message
  }

  /** Sorted by id. Leaves out `AP`, which only counts turns in a fight. */
  get roleOthersAttrInfo(): MyAttrData[] {
    return MsgStructAdapter.getMyAttrDatas(this.roleOthersAllInfo?.attrs ?? [])
      .filter(({ id }) => id !== UnitAttrType.AP)
      .sort((a, b) => a.id - b.id)
  }
}
