import { TipsRoleAttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { showAttribute } from './showAttribute'

export class TipsRoleAttrComp extends TipsRoleAttrCompUI {
  setInfo(index: number, attributes: readonly MyAttrData[]) {
    showAttribute(attributes[index]!, this.lbl_name, this.lbl_value)
  }
}
