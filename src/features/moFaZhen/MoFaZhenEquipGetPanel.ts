/*
 * A frame around `nd_getcomp`, which shows the piece and handles the taps. The component asks to
 * be closed through an event.
 */
import { MoFaZhenEquipGetPanelUI } from '#gen/ui/MoFaZhen'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Lets the player wear or sell a summoned piece. */
export class MoFaZhenEquipGetPanel extends PanelBase<MoFaZhenEquipGetPanelUI> {
  static view = MoFaZhenEquipGetPanelUI

  override addListeners() {
    this.baseui.nd_getcomp.addListeners(this)
    this.onEvent('EVENT_GET_EQUIPREMOVE', this.removeSelf)
    // Loads the piece that is now first and makes the buttons touchable again after a request.
    this.onEvent('EVENT_REFRESH_EQUIP', this.beforeAdd)
  }

  /**
   * The component reads the first piece without a check, so it must not run on an empty list.
   */
  override beforeAdd() {
    if (GData.myMoFaZhenDataPool.newEquipData.length) this.baseui.nd_getcomp.beforeAdd()
  }

  /**
   * Closes a panel that was opened with nothing to decide.
   */
  override onOpen() {
    if (!GData.myMoFaZhenDataPool.newEquipData.length) this.removeSelf()
  }
}
