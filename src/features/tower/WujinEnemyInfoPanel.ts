import { WujinEnemyInfoPanelUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The enemy on the next floor, and the reward for beating him. */
export class WujinEnemyInfoPanel extends PanelBase<WujinEnemyInfoPanelUI> {
  static view = WujinEnemyInfoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const enemy = GData.myWujinDataPool.getEnemy()
    this.baseui.lbl_tittle.text = enemy?.name ?? ''
    this.baseui.nd_info.setInfo(enemy?.attr ?? [], 1)
    this.baseui.nd_reward.setInfo(0)
  }
}
