/*
 * Lets the player look through portraits and ask the server to use one. `setInfo` starts from the
 * portrait in use, a tap in a group comes back through `choose`, and each change of the selection
 * redraws the preview and all groups through `refresh`. Whatever is still new is marked as seen in
 * `leave`.
 */
import { RoleTouXiangCompUI } from '#gen/ui/Role'
import type { PortraitEntry } from '../../common/icons/IconTouXiang'
import { TouXiangType } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import type { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { isNewPortrait, seePortraits } from './looks'
import { RoleProxy } from './RoleProxy'

const groups = [TouXiangType.Panda, TouXiangType.ShiMo, TouXiangType.Fairy]

/** The page of portraits. The chosen one represents the player on all screens. */
export class RoleTouXiangComp extends RoleTouXiangCompUI {
  private selected?: PortraitEntry

  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_use, this.use.bind(this))
  }

  setInfo() {
    this.selected = GData.myRoleDataPool.roleTouXiangList.find(({ cur }) => cur)
    this.refresh()
    this.ls_touxiang.scrollTo(0)
    // The cells exist only after `refresh` has filled the groups. The first one with a red dot is
    // then scrolled into view, which has to follow the jump to the top.
    const cells = this.ls_touxiang.rows.flatMap(group => group.ls_touxiang.rows)
    const fresh = cells.find(cell => cell.img_red.visible)
    if (fresh) this.ls_touxiang.reveal(fresh)
  }

  refresh() {
    const { selected } = this
    if (selected) {
      this.nd_icon.setShowInfo(selected)
      this.c1.page = !selected.hold ? 2 : selected.cur ? 1 : 0
      this.lbl_status.text = selected.hold ? '使用中' : '未获得'
    }
    this.ls_touxiang.show(groups, (row, group) => row.setInfo(group, selected, this.choose))
  }

  leave() {
    const portraits = GData.myRoleDataPool.roleTouXiangList.filter(isNewPortrait)
    seePortraits(...portraits.map(({ data }) => data.id))
  }

  /**
   * An arrow function, because the groups call it without `this`. Marking comes before `refresh`,
   * so the dot is already gone when the cells are redrawn. A portrait that isn't held can be
   * previewed, but isn't marked.
   */
  private readonly choose = (portrait: PortraitEntry) => {
    this.selected = portrait
    if (portrait.hold) seePortraits(portrait.data.id)
    this.refresh()
  }

  private use() {
    if (this.selected?.hold) RoleProxy.reqAvatar(this.selected.data.id)
    else GFun.showMessageNotice(notices.portraitNotHeld)
  }
}
