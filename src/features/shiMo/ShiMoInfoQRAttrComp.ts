/*
 * Writes the first four entries of `attr` into the labels in order, with 0 for a missing one.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoInfoQRAttrCompUI } from '#gen/ui/ShiMo'

export class ShiMoInfoQRAttrComp extends ShiMoInfoQRAttrCompUI {
  setInfo({ attr }: Servitor) {
    for (const [index, label] of [this.lbl_attr0, this.lbl_attr1, this.lbl_attr2, this.lbl_attr3].entries())
      label.text = attr[index] ?? 0
  }
}
