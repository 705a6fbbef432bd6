/*
 * Shows the text it is opened with; `DebugPanel` passes the content of a help answer as that
 * parameter.
 */
import { DebugHelpPanelUI } from '#gen/ui/Common'
import { PanelBase } from '../../core/PanelBase'

/** The server's list of its commands. */
export class DebugHelpPanel extends PanelBase<DebugHelpPanelUI> {
  static view = DebugHelpPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd(text: string) {
    this.baseui.lbl_desc.text = text
  }
}
