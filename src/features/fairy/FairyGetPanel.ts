/*
 * Presents the fairy passed on opening with her name, attributes and figure, until a tap anywhere
 * on the panel closes it. The hold on the celebrations starts when the panel is added and ends
 * when it is removed, so the two calls have to stay paired.
 */
import { FairyGetPanelUI } from '#gen/ui/Fairy'
import { CommonFunction } from '../../common/CommonFunction'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { celebrations } from '../../common/rewards/celebrations'
import { PanelBase } from '../../core/PanelBase'
import type { HatchedFairy } from './MyFairyDataPool'

/** Introduces a new fairy. */
export class FairyGetPanel extends PanelBase<FairyGetPanelUI> {
  static view = FairyGetPanelUI
  private figure!: FigurePreview

  override initView() {
    this.figure = new FigurePreview(this.baseui.nd_fairyanim)
  }

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  /** Other celebrations wait until the player has closed this panel. */
  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    // Without this the celebrations that were held back would go on waiting after the panel has
    // closed.
    celebrations.release(this)
  }

  override beforeAdd({ cfg }: HatchedFairy) {
    const { lbl_name, ls_attr } = this.baseui
    lbl_name.setVar('value', cfg.name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(cfg.quality)
    // Both groups of attributes form one list, with those of attr in front.
    ls_attr.show([...cfg.attr, ...cfg.attr_2], (row, attribute) => row.setInfo(attribute))
    this.figure.show(cfg.show_skin)
  }
}
