/*
 * Supplies the shared speed-up dialog with the end of the VIP wait, or 0 without VIP data, and
 * sends the items that are spent.
 */
import { VipSpeedUpPanelUI } from '#gen/ui/Vip'
import { SpeedUpPanel } from '../../common/dialogs/SpeedUpPanel'
import { GData } from '../../core/GData'
import { VipProxy } from './VipProxy'

export class VipSpeedUpPanel extends SpeedUpPanel<VipSpeedUpPanelUI> {
  static view = VipSpeedUpPanelUI

  protected getEnd() {
    return GData.myUserInfoPool.vipInfo?.next_time ?? 0
  }

  protected speedUp(item: number, count: number) {
    VipProxy.reqSpeedVip(item, count)
  }
}
