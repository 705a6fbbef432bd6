import { WujinRoleInfoCompUI } from '#gen/ui/Wujin'
import type { MyAttrData } from '../../tables'

const titles = ['加成属性', '敌方详情'] as const

/** The attributes of the hero; with `mode` 1, those of his enemy. */
export class WujinRoleInfoComp extends WujinRoleInfoCompUI {
  setInfo(attributes: readonly MyAttrData[], mode: 0 | 1) {
    this.lbl_role.setVar('value', titles[mode]).flushVars()
    this.ls_attr.show(attributes, (row, attribute) => row.setInfo(attribute))
    this.ls_attr.element.scrollTop = 0
  }
}
