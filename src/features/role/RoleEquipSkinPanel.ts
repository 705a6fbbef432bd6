/*
 * Lets the player try on and choose a look for one equipment slot. Opening the panel stores the
 * slot, dresses the hero and selects the look in use. A tap on a cell changes just the local
 * selection and the preview; the button sends the choice to the server, whose update event then
 * brings the list up to date.
 */
import { RoleEquipSkinPanelUI } from '#gen/ui/Role'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { type EquipType, notices } from '../../tables'
import { type EquipLook, noEquipLook } from './looks'
import type { RoleEquipItemComp } from './RoleEquipItemComp'
import { RoleProxy } from './RoleProxy'

/** Changes the look of the equipment in a slot. */
export class RoleEquipSkinPanel extends PanelBase<RoleEquipSkinPanelUI> {
  static view = RoleEquipSkinPanelUI
  private readonly hero = new PvpUnitSkinAdapter()
  private slot!: EquipType
  private selected = noEquipLook

  override initView() {
    this.baseui.nd_skin.addChild(this.hero.rootNode)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_set, this.use)
    this.onItem(this.baseui.ls_item, this.tryOn)
    this.onEvent('EVENT_ROLE_EQUIP_SKIN_UPDATE', this.refreshInfo)
  }

  override beforeAdd(slot: EquipType) {
    this.slot = slot
    this.hero.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
    this.refreshInfo()
    this.baseui.ls_item.scrollTo(0)
  }

  private get looks() {
    // Built anew at each access, so looks are compared by id and not by reference.
    return GData.myRoleDataPool.getEquipSkinBySlot(this.slot)
  }

  /** The look in use, or `noEquipLook`. */
  private get used(): EquipLook {
    const used = GData.myRoleDataPool.getCurSlotEquipSkin(this.slot)?.equip_id
    // With no entry for the slot, `used` is undefined and matches no look.
    return this.looks.find(({ cfg }) => cfg.id === used) ?? noEquipLook
  }

  private refreshInfo() {
    // After an update the selection goes back to the look in use, so a look that was merely tried
    // on is dropped.
    this.selected = this.used
    this.showLooks()
  }

  private showLooks() {
    const { ls_item, c1 } = this.baseui
    const used = this.used.cfg.id
    const selected = this.selected.cfg.id
    ls_item.show(this.looks, (cell, look) =>
      cell.setInfo(look, look.cfg.id === selected, look.cfg.id === used),
    )
    // Page 1 means that the selected look is already the one in use.
    c1.page = selected === used ? 1 : 0
  }

  private tryOn({ data: { look } }: UIEvent<RoleEquipItemComp>) {
    this.selected = look
    this.hero.setEquipSkinQuick(look.cfg, this.slot)
    this.showLooks()
  }

  private use() {
    const { cfg, isGet } = this.selected
    // Locked looks can be tried on, so the check waits until the player wants to use one.
    if (!isGet) return void GFun.showMessageNotice(notices.stillLocked)
    // A fashion would hide the look, so it is taken off first.
    RoleProxy.reqRoleAvatar(0)
    RoleProxy.reqEquipSkinUse(cfg.id, this.slot)
  }
}
