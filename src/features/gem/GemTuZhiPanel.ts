/*
 * Keeps two ids apart: the drawing in use and the one selected for preview. A tap on a tile moves
 * only the selection, and the change button sends it to the server. The drawing in use follows
 * when the scheme event arrives and both ids are read from the pool again.
 */
import { GemTuZhiPanelUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { effectsOf } from './GemAddonComp'
import { GemProxy } from './GemProxy'
import type { GemTuZhiComp } from './GemTuZhiComp'

/** Lets the player choose a drawing for the current scheme. */
export class GemTuZhiPanel extends PanelBase<GemTuZhiPanelUI> {
  static view = GemTuZhiPanelUI
  private used = 0
  private selected = 0

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_back, this.removeSelf)
    this.onTap(this.baseui.btn_change, this.change)
    this.onItem(this.baseui.ls_tuzhi, this.select)
    // A newly gained drawing only redraws the list, so the selection survives; a scheme event
    // resets it through `follow`.
    this.onEvent('EVENT_TUZHI_INFO', this.redraw)
    this.onEvent('EVENT_FANGAN_INFO', this.follow)
  }

  override beforeAdd() {
    this.follow()
  }

  /** Shows the drawing that the server has stored. */
  private follow() {
    // Falls back to drawing 1, which an empty scheme also has, while there is no current scheme.
    this.used = this.selected = GData.myGemDataPool.getDefaultFangAn()?.drawing ?? 1
    this.redraw()
  }

  private redraw() {
    const { c1, lbl_name, ls_addon, ls_tuzhi } = this.baseui
    const rowOf = (id: number) => GData.aaa.sGemDrawingDataPool.getLine(id)!
    const drawing = rowOf(this.selected)
    c1.page = this.selected === this.used ? 1 : 0
    lbl_name.text = drawing.name
    lbl_name.color = CommonFunction.getQualityColor(drawing.quality)
    ls_addon.show(effectsOf(drawing), (row, effect) => row.setInfo(effect))
    ls_tuzhi.show(GData.myGemDataPool.getTuZhiList().map(rowOf), (tile, row) =>
      tile.setInfo(row, row.id === this.used, row.id === this.selected),
    )
  }

  private select({ data: { drawing } }: UIEvent<GemTuZhiComp>) {
    this.selected = drawing.id
    this.redraw()
  }

  private change() {
    const scheme = GData.myGemDataPool.getDefaultFangAn()
    // Nothing is sent for the drawing already in use, or before the current scheme is known.
    if (this.selected === this.used || !scheme) return
    const { btn_change, ls_tuzhi } = this.baseui
    // `used` stays as it is here, since the pool learns of the change only from the answer.
    void GView.restUntil(GemProxy.reqGemDrawingModify(scheme.id, this.selected), btn_change, ls_tuzhi)
  }
}
