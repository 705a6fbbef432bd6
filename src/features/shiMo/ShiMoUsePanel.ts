/*
 * Shows one servitor and offers the actions that suit its owner and state. `beforeAdd` chooses the
 * mode once, and `redraw` can later move it from `OWN` to `GROWN`. Actions first check for local
 * obstacles, then send a request and close the panel without waiting for the answer. While the
 * panel stays open, update events replace the servitor with the one in the data pool.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoUsePanelUI } from '#gen/ui/ShiMo'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui/template'
import { notices } from '../../tables'
import { ShiMoProxy } from './ShiMoProxy'

interface Param {
  data: Servitor
  /** 0 if it is at rest, 1 if it is in the team. */
  idx: number
  /** Set if the servitor belongs to another player. */
  role?: number
}

/** Pages of `c2`. */
enum Mode {
  /**
   * The values are page numbers, so their order must match the pages of the view.
   */
  OWN,
  VIEW,
  BORROWED,
  GROWN,
}

/** A servitor, with buttons to use, train, lend or banish it. */
export class ShiMoUsePanel extends PanelBase<ShiMoUsePanelUI> {
  static view = ShiMoUsePanelUI
  private servitor!: Servitor
  /**
   * Remembered because `onUpdate` must not look up another player's servitor by its id.
   */
  private isOther = false

  override addListeners() {
    const ui = this.baseui
    ui.nd_title.addListeners(this)
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_use, this.equip)
    this.onTap(ui.btn_shareuse, this.equip)
    this.onTap(ui.btn_unuse, this.unequip)
    this.onTap(ui.btn_shareunuse, this.unequip)
    this.onTap(ui.btn_levelup, this.levelUp)
    this.onSureTap(ui.btn_fangzhu, this.askToBanish)
    // Reads `this.servitor` at the time of the tap, so it passes on the state from the latest
    // update.
    this.onTap(ui.btn_scan, () => GView.showUI('ShiMoInfoQRPanel', { param: this.servitor }))
    this.onEvent('EVENT_SHIMO_UPDATE', this.onUpdate)
  }

  override beforeAdd({ data, idx, role }: Param) {
    const { c1, c2, nd_title } = this.baseui
    this.servitor = data
    this.isOther = !!role
    c1.page = idx
    // The role is tested first: another player's servitor is just viewed, even if it carries
    // `share_info`.
    c2.page = role ? Mode.VIEW : data.share_info ? Mode.BORROWED : Mode.OWN
    nd_title.lbl_player.visible = c2.page === Mode.BORROWED
    nd_title.lbl_player.setVar('value', data.share_info?.owner ?? '').flushVars()
    this.redraw()
  }

  override onViewStackShow() {
    super.onViewStackShow()
    // Whether a rank-up is possible can change while another view is on top, so the button is
    // checked again on return.
    this.showLevelButton()
  }

  private redraw() {
    const { c2, nd_title, nd_desc, nd_tianfu } = this.baseui
    nd_title.setInfo(this.servitor)
    nd_desc.setInfo(this.servitor)
    nd_tianfu.setInfo(this.servitor)
    // Just the player's own servitor changes to the page for the maximum level; viewed and
    // borrowed ones keep theirs.
    if (c2.page === Mode.OWN && GData.myShiMoDataPool.isMaxLevel(this.servitor)) c2.page = Mode.GROWN
    if (c2.page === Mode.VIEW || c2.page === Mode.BORROWED) nd_title.btn_change.visible = false
    this.showLevelButton()
  }

  private showLevelButton() {
    // The same button serves both purposes: the title and the red dot depend on whether a rank-up
    // is possible now.
    const isReady = GData.myShiMoDataPool.checkShiMoRankUp(this.servitor)
    this.baseui.btn_levelup.title = isReady ? '升阶' : '升级'
    this.baseui.btn_levelup.img_red.visible = isReady
  }

  /** Ids are unique per player only: another player's servitor may have the same id as one of the player's own. */
  private onUpdate() {
    if (this.isOther) return
    const current = GData.myShiMoDataPool.getShiMoInofByPId(this.servitor.pid)
    // A borrowed servitor is taken back at the end of the day.
    if (!current) return this.removeSelf()
    // The title, description and talents are drawn from this field, so it is replaced before
    // `redraw`.
    this.servitor = current
    this.redraw()
  }

  private equip() {
    // The result is a notice id, or 0 if nothing stands in the way.
    const obstacle = this.findObstacle()
    if (obstacle) return void GFun.showMessageNotice(obstacle)
    ShiMoProxy.reqServitorEquip(this.servitor.pid)
    this.removeSelf()
  }

  private findObstacle() {
    const pool = GData.myShiMoDataPool
    // With 5 places seen and 5 servitors in the team, the request is refused here. While
    // `seenOpen` is not set the limit is infinite, so this check lets the request through.
    if (pool.getEquipCount() >= (pool.seenOpen ?? Number.POSITIVE_INFINITY))
      return pool.hasNewPlace ? notices.newTeamSlot : notices.teamFull
    return pool.hasTwinInTeam(this.servitor) ? notices.twinInTeam : 0
  }

  private unequip() {
    const pool = GData.myShiMoDataPool
    // The servitor goes back among those at rest and needs room there. The next check keeps at
    // least one in the team.
    if (pool.isShiMoBagFull()) return void GFun.showMessageNotice(notices.servitorBagFull)
    if (pool.getEquipCount() <= 1) return void GFun.showMessageNotice(notices.lastOfTeam)
    ShiMoProxy.reqServitorUnequip(this.servitor.pid)
    this.removeSelf()
  }

  private levelUp() {
    GView.showUI('ShiMoLevelUpPanel', { param: this.servitor })
    this.removeSelf()
  }

  private askToBanish() {
    const pool = GData.myShiMoDataPool
    // The limit concerns servitors in the team, which is page 1; one at rest can go even if the
    // team has a single member.
    if (this.baseui.c1.page === 1 && pool.getEquipCount() <= 1)
      return void GFun.showMessageNotice(notices.lastOfTeam)
    const hearts = pool.getRankCost(this.servitor)
    // Without a rank cost there is no item to name in the question, so the servitor is banished
    // without asking.
    if (!hearts) return this.banish()
    const name = GData.myBagInfoPool.getItemStaticInfo(hearts)?.name ?? ''
    const value2 = fillTemplate('{count}个{name}', { count: pool.getShiMoBanishGain(this.servitor), name })
    const { level, rank, exp } = this.servitor
    // Level 1, rank 1 and 0 experience count as untrained. A trained or fine servitor is asked
    // about with `NONE`, any other with the type made for banishing.
    const isTrained = level > 1 || rank > 1 || exp > 0
    const type = isTrained || pool.isFine(this.servitor) ? ComfirmType.NONE : ComfirmType.SHIMOFANGZHU
    GFun.ask(
      noticeText(notices.banishQuestion, { value1: pool.getShownName(this.servitor), value2 }),
      () => this.banish(),
      type,
    )
  }

  private banish() {
    ShiMoProxy.reqServitorBanish(this.servitor.pid)
    this.removeSelf()
  }
}
