import { AttrCompUpUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'

/** An attribute that rises or falls. */
export class AttrCompUp extends AttrCompUpUI {
  setInfo(attribute: MyAttrData, isRising = false, color = '#826e57') {
    this.nd_attr.setInfo(attribute)
    this.nd_attr.lbl_attr.color = color
    this.img_up.visible = isRising
    this.img_down.visible = !isRising
  }
}
