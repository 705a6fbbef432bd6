/*
 * A row of the attribute list, which leaves the text of its label to `UiKitTool`.
 */
import { MaoXianBossDetailItemUI } from '#gen/ui/MaoXian'
import { UiKitTool } from '../../core/UiKitTool'
import type { MyAttrData } from '../../tables'

export class MaoXianBossDetailItem extends MaoXianBossDetailItemUI {
  setInfo(attribute: MyAttrData) {
    UiKitTool.setAttrShow(this.lbl_attr, attribute)
  }
}
