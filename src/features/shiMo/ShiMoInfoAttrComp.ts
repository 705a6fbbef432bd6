/*
 * Shows four stats, and beside them the gains of a level-up. The values are matched to the labels
 * by position, so callers must keep the order of `attr`.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoInfoAttrCompUI } from '#gen/ui/ShiMo'
import { LabelEffect } from '../../common/effects/LabelEffect'
import { GAnim } from '../../core/GAnim'
import { GView } from '../../core/GView'

/** The four stats of a servitor. */
export class ShiMoInfoAttrComp extends ShiMoInfoAttrCompUI {
  override onCreate() {
    this.btn_info.on('tap', () => GView.showUI('ShiMoInfoDescPanel'))
  }

  private get labels() {
    return [this.lbl_attr0, this.lbl_attr1, this.lbl_attr2, this.lbl_attr3]
  }

  setInfo({ attr }: Servitor) {
    this.setValues(attr)
  }

  setValues(values: readonly (number | string)[]) {
    // Accepts texts as well as numbers; a missing value is shown as 0.
    for (const [index, label] of this.labels.entries()) label.text = values[index] ?? 0
  }

  /** Shows the gain beside each stat. */
  setGains(values: readonly number[]) {
    const labels = [this.lbl_more0, this.lbl_more1, this.lbl_more2, this.lbl_more3]
    for (const [index, label] of labels.entries()) {
      // A gain of 0 or a missing one hides its label.
      label.visible = !!values[index]
      label.setVar('value', values[index] ?? 0).flushVars()
    }
  }

  playLevelUpEffect() {
    for (const [index, label] of this.labels.entries()) {
      // The effects are placed 150 apart to match the labels: x is 75, 225, 375 and 525.
      GAnim.playSpineAnimOnce('shimoshengjixiao', this, 75 + 150 * index, 130, null, 0.8)
      LabelEffect.scaleEffect(label, 1.2, 200)
    }
  }
}
