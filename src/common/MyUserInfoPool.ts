import type {
  PlayerAvatar,
  RespBossInfo,
  RespChallenge,
  RespCoin,
  RespEquip,
  RespEquipSlotActive,
  RespFight,
  RespFruit,
  RespKick,
  RespLogin,
  RespPaidRmb,
  RespRmbLimit,
  RespRole,
  RespRoleAttr,
  RespStage,
  RespUnlock,
  RespVipData,
  RoleSkin,
} from '#gen/proto'
import { GData, type PlayerPool } from '../core/GData'
import { DisconnectReaseon, GFun } from '../core/GFun'
import { MsgStructAdapter, type MyEquipData } from '../net/MsgStructAdapter'
import { MySettingInfoKey } from '../platform/settings/MySettingInfoKey'
import { configNumber, EquipType, FunctionUnLockType, type MyAttrData } from '../tables'
import { PlayerState } from './PlayerState'
import { unlockQuestTip, unlockTip } from './unlockTip'

/** The count of an item. The object is updated in place, so a reference always shows the current count. */
export interface MyResData {
  restype: number
  count: number
}

/** The player's own data: identity, item counts, equipment and unlocked functions. */
export class MyUserInfoPool extends PlayerState implements PlayerPool {
  /** Stays when the player leaves, until the next role has arrived. */
  uid = 0
  /** Address of the chosen game server, also for reconnecting. */
  ip = ''
  port = 0
  extparam = ''
  /** Maximum level of a hero. */
  MAXLEVEL = 1

  private readonly counters = new Map<number, MyResData>()
  private readonly unlocked = new Set<number>()
  private readonly equips = new Map<number, MyEquipData>()
  private readonly activeSlots = new Set<number>()
  private readonly attrs = new Map<number, MyAttrData>()

  init() {
    Object.assign(this, new PlayerState())
    for (const counter of this.counters.values()) counter.count = 0
    for (const held of [this.unlocked, this.equips, this.activeSlots, this.attrs]) held.clear()
    this.MAXLEVEL = Math.max(
      1,
      ...Object.values(GData.aaa.sRoleUpgradeDataPool.getData()).map(({ id }) => id),
    )
  }

  // --- server messages

  onRespLogin({ last_logout_time }: RespLogin) {
    this.isLogin = true
    this.disconnectReason = DisconnectReaseon.NORMAL
    this.lastLogoutTime = last_logout_time
    GData.mySettingInfoPool.syncSettingInfo([MySettingInfoKey.NEW_EQUIP])
  }

  onRespKick({ code }: RespKick) {
    this.isLogin = false
    this.disconnectReason = code
  }

  onRespRole({ uid, sid, name, avatar, job, vip, level }: RespRole) {
    Object.assign(this, { uid, sid, name, avatar, job, vip, level: Math.min(level, this.MAXLEVEL) })
  }

  onRespCoin({ coins }: RespCoin) {
    for (const { id, num } of coins) this.getRes(id).count = num
  }

  onRespUnlock({ unlocked }: RespUnlock) {
    for (const id of unlocked) this.unlocked.add(id)
  }

  /** Returns the slots that hold a piece for the first time. */
  onRespEquip({ equip }: RespEquip): number[] {
    const seen = GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.NEW_EQUIP).slot
    const filled = equip.map(({ slot }) => slot).filter(slot => !this.equips.has(slot))
    for (const { slot, equip: piece } of equip) {
      if (piece) this.equips.set(slot, MsgStructAdapter.getMyEquipData(piece))
    }
    // Nothing counts as new before the list of seen slots has arrived.
    const fresh = seen ? filled.filter(slot => !seen.includes(slot)) : []
    if (fresh.length) {
      const slot = [...new Set([...seen!, ...this.equips.keys()])]
      GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.NEW_EQUIP, { slot })
    }
    return fresh
  }

  onRespEquipSlotActive({ actived_slots }: RespEquipSlotActive) {
    this.activeSlots.clear()
    for (const slot of actived_slots) this.activeSlots.add(slot)
  }

  onRespRoleAttr({ attr }: RespRoleAttr) {
    this.attrs.clear()
    for (const data of MsgStructAdapter.getMyAttrDatas(attr)) this.attrs.set(data.id, data)
  }

  onRespStage({ stageId }: RespStage) {
    this.stageId = stageId
  }

  onRespPaidRmb({ rmb }: RespPaidRmb) {
    this.paidRmb = rmb
  }

  onRespRmbLimit({ chat, legion_create }: RespRmbLimit) {
    this.chatLimit = chat
    this.gangLimit = legion_create
  }

  onRespVipData(message: RespVipData) {
    this.vipInfo = message
  }

  onRespFruit(message: RespFruit) {
    this.fruit = message
  }

  onRespBossInfo(message: RespBossInfo) {
    this.bossInfo = message
  }

  onRespChallenge(message: RespChallenge) {
    this.challenge = message
  }

  onRespFight(message: RespFight) {
    this.fightInfo = message
  }

  // --- questions of the features

  /** The player's count of an item. */
  getRes(itemid: number): MyResData {
    const counter = this.counters.get(itemid) ?? { restype: itemid, count: 0 }
    this.counters.set(itemid, counter)
    return counter
  }

  getFunctionUnlock(id: FunctionUnLockType): boolean {
    return this.unlocked.has(id)
  }

  /** The requirement of a locked function, as a text. */
  getFunctionUnlockTips(id: FunctionUnLockType): string {
    return unlockTip(id, this.stageId)
  }

  /** Text with the number of quests until the function is unlocked, if it waits for quests. */
  getFunctionUnLockTaskTips(id: FunctionUnLockType): string | undefined {
    return unlockQuestTip(id)
  }

  /** Runs the action if the function is unlocked, otherwise shows its requirement. */
  checkFunctionUnlock(id: FunctionUnLockType, action: () => void) {
    if (this.getFunctionUnlock(id)) action()
    else GFun.showMessage(this.getFunctionUnlockTips(id))
  }

  getEquip(slot: EquipType): MyEquipData | undefined {
    return this.equips.get(slot)
  }

  /** Whether the slot can hold a piece. */
  getEquipLock(slot: EquipType): boolean {
    return this.activeSlots.has(slot)
  }

  getAttr(id: number): MyAttrData {
    return this.attrs.get(id) ?? { id, value: 0 }
  }

  /** Group 1 of the adventure holds the normal stages, group 2 the high ones. */
  getStageDataByGroup(group: number) {
    return this.challenge?.data.find(entry => entry.group === group)
  }

  /** Whether the current normal stage offers a servitor. */
  get isShiMoRewards(): boolean {
    const stage = this.getStageDataByGroup(1)?.id
    return stage !== undefined && stage % configNumber('stageGiftEvery') === 0
  }

  /** 1 once the offer has been bought, -1 before the adventure's data has arrived. */
  get isBuyShiMoRewards(): number {
    return this.getStageDataByGroup(1)?.gift_bought ?? -1
  }

  /** Remaining sweeps of wild bosses today. */
  getSweepCount(): number {
    const { today_sweep_num = 0, month_card_num = 0 } = this.bossInfo ?? {}
    return GData.aaa.sWildBossDataPool.getLine(1)!.price.length - today_sweep_num + month_card_num
  }

  canChat(): boolean {
    return this.hasPaid(this.chatLimit)
  }

  canCreateGang(): boolean {
    return this.hasPaid(this.gangLimit)
  }

  /** True while the total is unknown. */
  private hasPaid(limit = 0): boolean {
    return this.paidRmb === undefined || this.paidRmb >= limit
  }

  /** The player's entry in lists that others see. */
  getSelfPlayerAvatar(): PlayerAvatar {
    const { uid, avatar, name, level } = this
    return { uid, avatar, name, level, battle: 0, title: 0, vip: 0, gang_name: '' }
  }

  /** The hero's look for other players. */
  getSelfSkin(): RoleSkin {
    const worn = (slot: EquipType) => this.getEquip(slot)?.equipId ?? 0
    const wing = this.getFunctionUnlock(FunctionUnLockType.WING) ? GData.myWingDataPool?.wingInfo : undefined
    return {
      armor: worn(EquipType.CLOTH),
      weapon: worn(EquipType.WUQI),
      shield: worn(EquipType.SHIELD),
      wing_level: wing?.level ?? 0,
      wing_skin: wing?.skin ?? -1,
      fashion: GData.myRoleDataPool?.roleInfocur.roleAvatarCur ?? 0,
      fairy: GData.myFairyDataPool?.fairyCurid ?? 0,
    }
  }
}
