import type { RespRename } from '#gen/proto'
import { SettingRenamePanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import { configItem, FunctionUnLockType, notices } from '../../tables'
import { SettingProxy } from './SettingProxy'

const longestName = 7

export class SettingRenamePanel extends PanelBase<SettingRenamePanelUI> {
  static view = SettingRenamePanelUI
  private isFree = false
  /** Whether the player was on his way to the arena. */
  private leadsOn = false

  override addListeners() {
    const ui = this.baseui
    for (const button of [ui.btn_close, ui.btn_cancle]) this.onTap(button, this.decline)
    this.onTap(ui.btn_ok, this.rename)
    this.onEvent('EVENT_RENAME_RESULT', this.onResult)
  }

  /** With page 1, the arena opens next, whether the player takes a new name or not. */
  override beforeAdd(isFree?: boolean, page = 0) {
    const ui = this.baseui
    this.leadsOn = page === 1
    this.isFree = !!isFree
    ui.c2.page = isFree ? 1 : 0
    ui.input_name.text = isFree ? this.ownName : ''
    ui.nd_cost.setInfoItem(this.cost)
  }

  private get cost() {
    return configItem('renaming')
  }

  /** The player's name, as far as it fits into the field. The first name of a late player is longer. */
  private get ownName() {
    return GData.myUserInfoPool.name.slice(0, longestName)
  }

  private rename() {
    const name = this.baseui.input_name.text
    // The player keeps the proposed name.
    if (name === this.ownName) this.decline()
    else if (!this.isFree && !GData.myBagInfoPool.checkItemEnough(this.cost)) GFun.showGetWay(this.cost)
    else if (GLanguage.isMaskWords(name)) GFun.showMessageNotice(notices.improperName)
    else if (!SettingProxy.reqRename(name).isTaken) GFun.tellOnItsWay()
  }

  override onMaskTap() {
    this.decline()
  }

  private decline() {
    if (this.leadsOn) GModule.openPanel('JJC', 'JJCMainPanel')
    this.removeSelf()
  }

  private onResult(_: string, { code }: RespRename) {
    if (code === 1) GFun.showMessageNotice(notices.notPossibleNow)
    if (code !== 0) return
    GFun.showMessageNotice(notices.renamed)
    // Opens the arena, where rivals see the new name.
    if (GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.JJC))
      GModule.openPanel('JJC', 'JJCMainPanel')
    this.removeSelf()
  }
}
