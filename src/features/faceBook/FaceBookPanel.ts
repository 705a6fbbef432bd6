/*
 * Lists the share quests. The list is filled before the panel is added and again on each task
 * update, so a row claimed meanwhile moves to the end.
 */
import { FaceBookPanelUI } from '#gen/ui/FaceBook'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

export class FaceBookPanel extends PanelBase<FaceBookPanelUI> {
  static view = FaceBookPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    this.baseui.ls_task.show(GData.myFaceBookDataPool.getFacebookTaskCfg(), (row, share) =>
      row.setInfo(share),
    )
  }
}
