/*
 * Takes a new name for the scheme whose id the opener passes in, sends it and closes.
 */
import { GemRenamePanelUI } from '#gen/ui/Gem'
import { PanelBase } from '../../core/PanelBase'
import { GemProxy } from './GemProxy'

/** Renames a scheme. A scheme without a name is shown with its number. */
export class GemRenamePanel extends PanelBase<GemRenamePanelUI> {
  static view = GemRenamePanelUI
  private scheme = 0

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_cancle, this.removeSelf)
    this.onTap(this.baseui.btn_ok, this.rename)
  }

  override beforeAdd(scheme: number) {
    this.scheme = scheme
    this.baseui.input_name.text = ''
  }

  private rename() {
    // The request hands back nothing to wait for, so the panel closes right away, whatever becomes
    // of the rename.
    GemProxy.reqGemSchemeRename(this.scheme, this.baseui.input_name.text)
    this.removeSelf()
  }
}
