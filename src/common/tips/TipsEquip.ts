/*
 * Wraps the equipment details component in a panel that closes on a tap anywhere on it. An omitted
 * `showHuanHua` arrives as undefined and so takes the component's default of false.
 */
import { TipsEquipCompUI } from '#gen/ui/Common'
import { PanelBase } from '../../core/PanelBase'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import type { TipsEquipComp } from './TipsEquipComp'

interface EquipTipParam {
  equipData: MyEquipData
  /** Whether to offer a change of look. */
  showHuanHua?: boolean
}

export class TipsEquip extends PanelBase<TipsEquipComp> {
  static view = TipsEquipCompUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd({ equipData, showHuanHua }: EquipTipParam) {
    this.baseui.setInfo(equipData, showHuanHua)
  }
}
