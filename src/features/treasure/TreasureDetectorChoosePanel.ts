/*
 * Lists the player's detectors and redraws them when they change. Each icon keeps its entry in
 * `detectordata`, and a tap passes that entry on to the details panel.
 */
import { TreasureDetectorChoosePanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'

/** The player's detectors. */
export class TreasureDetectorChoosePanel extends PanelBase<TreasureDetectorChoosePanelUI> {
  static view = TreasureDetectorChoosePanelUI

  override addListeners() {
    const { btn_close, btn_buy, ls_detector } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, () => GView.showUI('TreasureStorePanel', { param: 0 }))
    this.onItem(ls_detector, ({ data }) => GView.showUI('TipsDetectorPanel', { param: data.detectordata }))
    this.onEvent('EVENT_TREASUREDETECTOR_CHANGE', this.showDetectors)
  }

  override beforeAdd() {
    this.showDetectors()
  }

  private showDetectors() {
    // The count appears only for a finite number: a detector with 3 left shows it, while one whose
    // number is `Infinity` shows none.
    this.baseui.ls_detector.show(GData.myTreasureDataPool.DetectorList, (icon, detector) =>
      icon.setInfo(detector, Number.isFinite(detector.msg.num)),
    )
  }
}
