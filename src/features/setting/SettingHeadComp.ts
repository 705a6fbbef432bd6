/*
 * Shows who the player is at the top of the settings, and leads to renaming and the choice of a
 * portrait. The panel around it has to call `setInfo` on opening and pair `addListeners` with
 * `removeListeners`, as `SettingPanel` and `SettingSheZhiPanel` do. While listening, name and
 * portrait follow the events; the UID and the rename button's state change only with `setInfo`.
 */
import { SettingHeadCompUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { SimpleTool } from '../../core/SimpleTool'
import { FunctionUnLockType, notices } from '../../tables'

/** Tab of `RoleDetailPanel` with the portraits. */
const looksPage = 4

/** Remaining free renames; 0 until the server has sent the number. */
const freeRenames = () => GData.myRoleDataPool.renameFreeNum ?? 0

/** The player's portrait, name and UID. */
export class SettingHeadComp extends SettingHeadCompUI {
  override onCreate() {
    this.btn_input.on('tap', this.onRename, this)
    this.btn_copy.on('tap', this.onCopy, this)
    this.nd_head.on('tap', () => GModule.openPanel('Role', 'RoleDetailPanel', { page: looksPage }))
  }

  addListeners() {
    GEvent.on('EVENT_RENAME_RESULT', this, this.showName)
    GEvent.on('EVENT_ROLE_UNIFORM', this, this.showHead)
    GEvent.on('EVENT_ROLE_TOUXIANGREFRESH', this, this.showHead)
  }

  removeListeners() {
    // Takes the same method and owner as `on`, so that the listener can be found again. An inline
    // arrow function could not be removed this way.
    GEvent.off('EVENT_RENAME_RESULT', this, this.showName)
    GEvent.off('EVENT_ROLE_UNIFORM', this, this.showHead)
    GEvent.off('EVENT_ROLE_TOUXIANGREFRESH', this, this.showHead)
  }

  setInfo() {
    this.showName()
    this.lbl_uid.text = `UID：${GData.myUserInfoPool.uid}`
    this.showHead()
    this.btn_input.grayed = !GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.RENAME)
  }

  private showName() {
    this.lbl_name.text = GData.myUserInfoPool.name
  }

  private showHead() {
    this.nd_head.setInfo(GData.myUserInfoPool.getSelfPlayerAvatar(), false)
  }

  private onRename() {
    // The flag tells `SettingRenamePanel` whether the change is free: 2 remaining give true, while
    // 0 or a number not yet received give false.
    GData.myUserInfoPool.checkFunctionUnlock(FunctionUnLockType.RENAME, () =>
      GModule.openPanel('Setting', 'SettingRenamePanel', { param: freeRenames() > 0 }),
    )
  }

  private onCopy() {
    SimpleTool.copyToClipboard(GData.mySettingInfoPool.getRoleInfoCopy())
    GFun.showMessageNotice(notices.copied)
  }
}
