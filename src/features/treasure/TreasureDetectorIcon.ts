/*
 * Draws a detector and keeps its entry in `detectordata`, where the tap handler of a list can read
 * it.
 */
import { TreasureDetectorIconUI } from '#gen/ui/Treasure'
import { framePicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { DetectorEntry } from './MyTreasureDataPool'

export class TreasureDetectorIcon extends TreasureDetectorIconUI {
  detectordata!: DetectorEntry

  setInfo(detector: DetectorEntry, hasCount = false) {
    const { cfg, msg } = detector
    this.detectordata = detector
    this.img_bd.url = framePicture(cfg.quality)
    this.img_fairy.url = `ui://Treasure/${cfg.icon}`
    this.lbl_name.text = cfg.name
    this.lbl_count.visible = hasCount
    this.lbl_count.setVar('value', msg.num).flushVars()
    // Compared only while drawing, so the icon has to be drawn again after the current detector
    // changes.
    this.c1.page = cfg.id === GData.myTreasureDataPool.curDetectorId ? 1 : 0
  }
}
