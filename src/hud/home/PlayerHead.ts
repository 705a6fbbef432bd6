/*
 * Shows the player's avatar, title, name, battle power, resources and level, each read afresh from
 * the data pools. `setInfo` draws all of it when the home panel is about to appear; afterwards
 * each event redraws only the part it concerns. Experience is drawn together with the resources,
 * and the home panel also calls `onExpUpdate` directly when the level rises.
 */
import { PlayerHeadUI } from '#gen/ui/MainHUD'
import { TitleSize } from '../../common/icons/PlayerTitleComp'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import type { PanelBase } from '../../core/PanelBase'
import { UiKitTool } from '../../core/UiKitTool'
import { GPlatform } from '../../platform/GPlatform'
import { ResType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'

/** The player's portrait, name and resources at the top of the home screen. */
export class PlayerHead extends PlayerHeadUI {
  override onCreate() {
    UiKitTool.setSafeArea(this)
    GRedPoint.show(RedPoint.MODULE_ROLE, this.img_red)
    this.nd_playeravatar.on('tap', () => GModule.openPanel('Setting', 'SettingPanel'))
    this.nd_title.on('tap', () => GModule.openPanel('Role', 'RoleDetailPanel', { page: 2 }))
    this.btn_debug.on('tap', () => GModule.openPanel('Common', 'DebugPanel'))
    for (const counter of this.counters) counter.addListeners()
  }

  addListeners(home: PanelBase) {
    home.onEvent('EVENT_ROLE_RES_UPDATE', () => this.refreshResources())
    home.onEvent('EVENT_ROLE_UNIFORM', () => this.refreshHead())
    home.onEvent('EVENT_ROLE_TOUXIANGREFRESH', () => this.refreshHead())
    home.onEvent('EVENT_ROLE_BATTTLE_UPDATE', () => this.refreshPower())
    home.onEvent('EVENT_RENAME_RESULT', () => this.refreshName())
  }

  setInfo() {
    // Set the counters without an animation: they may still show the previous player's values.
    for (const counter of this.counters) counter.setInfo()
    this.refreshHead()
    GRedPoint.check(RedPoint.MODULE_ROLE)
    this.refreshName()
    this.refreshResources()
    this.refreshPower()
    this.btn_debug.visible = GPlatform.isdebuguser
  }

  /**
   * The order must match `shown` in `refreshResources`, which pairs counters and resources by
   * index.
   */
  private get counters() {
    return [this.nd_res1, this.nd_res2, this.nd_res3]
  }

  private refreshHead() {
    this.nd_playeravatar.setInfo(GData.myUserInfoPool.getSelfPlayerAvatar(), false)
    // A player without a title is passed on as 0.
    this.nd_title.setInfo(GData.myRoleDataPool.roleInfocur.titleCur ?? 0, TitleSize.SIZE70)
  }

  private refreshName() {
    this.lbl_name.text = GData.myUserInfoPool.name
  }

  private refreshPower() {
    // Rounds down and never shows less than 0: 1234.7 becomes 1234, and a value that is not there
    // yet becomes 0.
    this.lbl_battle.text = Math.max(0, Math.floor(GData.myRoleDataPool.curBattleEffe ?? 0))
  }

  private refreshResources() {
    const shown = [ResType.GOLD, ResType.DIAMOND, ResType.DDJ]
    for (const [index, counter] of this.counters.entries())
      counter.setInfo(GData.myUserInfoPool.getRes(shown[index]!))
    // Experience is a resource as well, so the same event has to move its bar.
    this.onExpUpdate()
  }

  /** The level and its progress. */
  onExpUpdate() {
    const user = GData.myUserInfoPool
    const { level, MAXLEVEL } = user
    const isHighest = level === MAXLEVEL
    // A level without a line in the table needs 0.
    const needed = GData.aaa.sRoleUpgradeDataPool.getLine(level)?.exp ?? 0
    this.c1.page = isHighest ? 1 : 0
    this.lbl_lv.setVar('value', level).flushVars()
    this.progress_exp.title.visible = !isHighest
    this.progress_exp.max = needed
    // At level 7 with 300 needed and 120 gathered, the bar stands at 120 of 300. At the highest
    // level it is filled to its maximum, whatever has been gathered, and its numbers are hidden.
    this.progress_exp.value = isHighest ? needed : user.getRes(ResType.EXP_ROLE).count
  }
}
