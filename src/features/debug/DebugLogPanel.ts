/*
 * Draws the cached log lines on opening, and again when the player refreshes or clears them.
 * Copying takes the whole cache, with a line break after each line.
 */
import { DebugLogPanelUI } from '#gen/ui/Common'
import { GLog } from '../../core/GLog'
import { PanelBase } from '../../core/PanelBase'
import { SimpleTool } from '../../core/SimpleTool'

/** The latest lines of the client's log. */
export class DebugLogPanel extends PanelBase<DebugLogPanelUI> {
  static view = DebugLogPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_reflash, this.refresh)
    this.onTap(this.baseui.btn_clear, this.clear)
    this.onTap(this.baseui.btn_copy, () =>
      SimpleTool.copyToClipboard(GLog.logCache.map(line => `${line}\n`).join('')),
    )
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    this.baseui.ls_log.show(GLog.logCache, (row, line) => {
      row.lbl_desc.text = line
    })
  }

  private clear() {
    // The cache has to be emptied before the redraw, or the old lines would be drawn again.
    GLog.clearLogCache()
    this.refresh()
  }
}
