import { MoLongDefRecordPanelUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MoLongProxy } from './MoLongProxy'

/** The snipes against the player, and his own. */
export class MoLongDefRecordPanel extends PanelBase<MoLongDefRecordPanelUI> {
  static view = MoLongDefRecordPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.ask)
    this.onEvent('EVENT_MOLONG_HUNT_RECORD', this.showRecords)
    // Raised after each snipe.
    this.onEvent('EVENT_MOLONG_INFO', this.ask)
  }

  /** `tab` 0 shows the snipes against the player, 1 his own. */
  override beforeAdd(tab = 0) {
    this.baseui.c1.page = tab
    this.ask()
    this.showRecords()
  }

  private ask() {
    MoLongProxy.reqLegionBossRecord(this.baseui.c1.page)
  }

  /** The latest answer may still belong to the other tab. */
  private showRecords() {
    const { c1, c2, ls_record } = this.baseui
    const answer = GData.myMoLongDataPool.molongBossHurtRecord
    const isKnown = answer?.hunt === c1.page
    const records = isKnown ? answer.records : []
    this.noteRows(ls_record, records, ({ record_id }) => record_id)
    ls_record.show(records, (row, record) => row.setInfo(record, c1.page))
    c2.page = isKnown && !records.length ? 0 : 1
  }
}
