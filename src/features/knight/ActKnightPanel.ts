/*
 * Shows the hero's rank beside the next one, and sends the requests for promotion and for the
 * daily salary. `refresh` redraws everything from the pools before the panel is added, after task
 * updates and after a promotion, while a salary update redraws only the salary part.
 * `checkNeedOpen` requires a row for the present rank, on which `refresh` relies.
 */
import { ActKnightPanelUI } from '#gen/ui/ActKnight'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices, type Row } from '../../tables'
import { ActKnightProxy } from './ActKnightProxy'

/** The hero's rank and the next one, with their attributes and the tasks between them. */
export class ActKnightPanel extends PanelBase<ActKnightPanelUI> {
  static view = ActKnightPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_ACTKNIGHT_UP, this.baseui.btn_confirm.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTKNIGHT_GONGSI, this.baseui.nd_reward.img_red)
  }

  override addListeners() {
    const { btn_close, btn_info, btn_confirm, nd_reward } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_info, () => GView.showUI('ActKnightTipsPanel'))
    this.onTap(btn_confirm, this.promote)
    // Once the salary is paid, the left side is true and a tap sends nothing.
    this.onTap(nd_reward, () => this.isPaid || ActKnightProxy.reqKnightDailyReward())
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
    this.onEvent('EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE', this.showSalary)
    this.onEvent('EVENT_ACTKNIGHT_UP_SUCCESS', this.refresh)
  }

  /** The hero has no rank until the function unlocks. */
  override checkNeedOpen() {
    return !!GData.myActKnightDataPool.row
  }

  override beforeAdd() {
    this.refresh()
    GRedPoint.check(RedPoint.MODULE_ACTKNIGHT)
  }

  /**
   * Status 1 means that the salary has been claimed; the red point for it tests the same value.
   */
  private get isPaid() {
    return GData.myRoleDataPool.knightDailyRewardStatus === 1
  }

  private refresh() {
    const { c1, img_title, lbl_title, img_title_next, lbl_title_next, ls_attr, ls_task, btn_confirm } =
      this.baseui
    const pool = GData.myActKnightDataPool
    const { nextRow, tasks } = pool
    const row = pool.row!
    // Page 1 is for the highest rank, which has no next row.
    c1.page = nextRow ? 0 : 1
    img_title.url = titlePicture(row)
    lbl_title.text = row.name
    img_title_next.url = nextRow ? titlePicture(nextRow) : ''
    lbl_title_next.text = nextRow?.name ?? ''
    // Attributes of both ranks are paired by index, so their rows must list them in the same
    // order. At the highest rank the second argument is undefined, and the next value stays empty.
    ls_attr.show(row.attr, (line, attribute, index) => line.setInfo(attribute, nextRow?.attr[index]))
    ls_task.show(tasks, (line, quest) => line.setInfo(quest))
    // Finished tasks are not enough: each one must have been rewarded, and a next rank must exist.
    // A rank without tasks passes at once.
    btn_confirm.visible = pool.isTaskDone()
    this.showSalary()
  }

  private showSalary() {
    const { nd_reward } = this.baseui
    nd_reward.grayed = this.isPaid
    nd_reward.c1.page = this.isPaid ? 1 : 0
  }

  private promote() {
    const pool = GData.myActKnightDataPool
    // Checked again at the tap; the request carries the rank that the hero has now, not the one he
    // wants.
    if (pool.isTaskDone()) ActKnightProxy.reqKnightUpgrade(pool.curKnightLv)
    else GFun.showMessageNotice(notices.promotionTasksLeft)
  }
}

const titlePicture = ({ title }: Row<'RoleRank'>) =>
  `ui://IconCommon/${GData.aaa.sTitleDataPool.getLine(title)!.pic_name}`
