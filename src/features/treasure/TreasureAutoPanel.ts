/*
 * Copies the stored settings into the controls on opening and saves each change by itself, with no
 * confirming step. AutoHunt loads the settings anew for each find it decides about, so a change
 * counts from the next decision.
 */
import { TreasureAutoPanelUI } from '#gen/ui/Treasure'
import { GEvent } from '../../core/GEvent'
import { PanelBase } from '../../core/PanelBase'
import { loadSetting, qualityChoices, saveSetting } from './autoHuntSetting'

/** The settings of auto-hunt. Changes take effect at once, even while it is running. */
export class TreasureAutoPanel extends PanelBase<TreasureAutoPanelUI> {
  static view = TreasureAutoPanelUI

  override addListeners() {
    const { btn_close, btn_start, combobox_quality, checkbox_up, checkbox_stop1, checkbox_stop2 } =
      this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_start, () => {
      // The panel closes even if no hunt begins: AutoHunt ignores the event while a find waits or
      // a search is playing, and stops with a message if permission, maps or the detector are
      // lacking.
      GEvent.dispatch('EVENT_TREASURE_AUTOFIND')
      this.removeSelf()
    })
    this.onChange(combobox_quality, this.keepQuality)
    // Reselecting the same entry must reach keepQuality too, as it also hides lbl_room.
    this.listen(combobox_quality, 'reselect', this.keepQuality)
    this.onChange(checkbox_up, () => saveSetting({ isup: checkbox_up.selected }))
    this.onChange(checkbox_stop1, () => saveSetting({ isstopnew: checkbox_stop1.selected }))
    this.onChange(checkbox_stop2, () => saveSetting({ isstopflaw: checkbox_stop2.selected }))
  }

  override beforeAdd() {
    const { combobox_quality, lbl_room, checkbox_up, checkbox_stop1, checkbox_stop2 } = this.baseui
    const { equip_quality_ui, fillsHouse, isup, isstopnew, isstopflaw } = loadSetting()
    combobox_quality.items = qualityChoices().param1_show
    combobox_quality.index = equip_quality_ui
    lbl_room.visible = fillsHouse
    checkbox_up.selected = isup
    checkbox_stop1.selected = isstopnew
    checkbox_stop2.selected = isstopflaw
  }

  private keepQuality() {
    const { combobox_quality, lbl_room } = this.baseui
    saveSetting({ equip_quality_ui: combobox_quality.index })
    lbl_room.visible = false
  }
}
