import { LingDiRecordPanelUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Recent events on the player's land, and those of his farmers elsewhere. */
export class LingDiRecordPanel extends PanelBase<LingDiRecordPanelUI> {
  static view = LingDiRecordPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const records = GData.myLingDiDataPool.lingdiMyRecord?.records ?? []
    this.baseui.c1.page = records.length ? 1 : 0
    this.baseui.ls_record.show(records, (row, record) => row.setInfo(record))
  }
}
