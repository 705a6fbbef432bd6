/*
 * Fills the panel from the detector it is opened with. On confirmation it stores that detector's
 * id, reloads the choice into the treasure pool, announces the change and closes.
 */
import { TipsDetectorPanelUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { PanelBase } from '../../core/PanelBase'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import type { DetectorEntry } from './MyTreasureDataPool'

/** Describes a detector, with a button to choose it. */
export class TipsDetectorPanel extends PanelBase<TipsDetectorPanelUI> {
  static view = TipsDetectorPanelUI
  private detector!: DetectorEntry

  override addListeners() {
    this.onTap(this.baseui.btn_confirm, this.choose)
  }

  override beforeAdd(detector: DetectorEntry) {
    this.detector = detector
    const { name, desc, quality, tattr_finder } = detector.cfg
    const { nd_icon, lbl_name, lbl_desc, ls_attr } = this.baseui
    nd_icon.setInfo(detector)
    nd_icon.lbl_name.visible = false
    lbl_name.setVar('name', name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(quality)
    lbl_desc.setVar('value', desc).flushVars()
    ls_attr.show(tattr_finder, (row, attribute) => row.setTool(attribute))
  }

  private choose() {
    GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.DETECTOR_SET, { curid: this.detector.cfg.id })
    // Has to follow the write, since it reads the setting back, and precede the event, so that
    // listeners find the new curDetectorId. If the detector has left DetectorList while the panel
    // was open, the free one, id 0, is chosen instead.
    GData.myTreasureDataPool.loadSetDetctorIdData()
    GEvent.dispatch('EVENT_TREASUREDETECTOR_CHANGE')
    this.removeSelf()
  }
}
