import { FairyGetPanelUI } from '#gen/ui/Fairy'
import { CommonFunction } from '../../common/CommonFunction'
import { celebrations } from '../../common/rewards/celebrations'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'
import type { HatchedFairy } from './MyFairyDataPool'

/** A new fairy introduces itself. */
export class FairyGetPanel extends PanelBase<FairyGetPanelUI> {
  static view = FairyGetPanelUI
  private figure?: AnimationNode

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  /** She is the one to be seen now. */
  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    celebrations.release(this)
  }

  override beforeAdd({ cfg }: HatchedFairy) {
    const { lbl_name, ls_attr, nd_fairyanim } = this.baseui
    lbl_name.setVar('value', cfg.name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(cfg.quality)
    ls_attr.show([...cfg.attr, ...cfg.attr_2], (row, attribute) => row.setInfo(attribute))
    if (this.figure) GAnim.recoverSpine(this.figure)
    const onLoad = Handler.create(this, (figure: AnimationNode) => {
      figure.setPosition(0, 50)
      figure.play('idle')
    })
    this.figure = CommonFunction.getBodyAnimSpineNode(cfg.show_skin, nd_fairyanim, onLoad)
  }
}
