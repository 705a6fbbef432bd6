import { AttrCompUpUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import type { ATTR_SIZE } from '../../CommonConst'

/** An attribute that rises or falls. By default its text has the size of its surroundings. */
export class AttrCompUp extends AttrCompUpUI {
  setInfo(attribute: MyAttrData, isRising = false, color = '#826e57', size?: ATTR_SIZE) {
    this.nd_attr.setInfo(attribute)
    const { lbl_attr } = this.nd_attr
    lbl_attr.color = color
    lbl_attr.element.style.fontSize = size === undefined ? '' : `${16 + 2 * size}px`
    this.img_up.visible = isRising
    this.img_down.visible = !isRising
  }
}
