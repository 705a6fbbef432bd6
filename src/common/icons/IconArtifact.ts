import { IconArtifactUI } from '#gen/ui/Common'
import { GModule } from '../../core/GModule'
import type { Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import type { ArtifactTipParam } from '../tips/TipsTreasurePanel'
import { framePicture } from './pictures'

/** Content of a slot in the treasure house. */
interface ArtifactEntry {
  cfg?: Row<'Treasure'> | null
  msg?: ArtifactTipParam['msg']
}

/** An entry of the handbook. `record` exists once the player has found the artifact. */
export interface ArtifactBookEntry {
  cfg: Row<'Treasure'>
  record: unknown
}

export class IconArtifact extends IconArtifactUI {
  /** Parameter of the tip that a tap opens. */
  private tip?: ArtifactTipParam

  setInfo(
    _index: number,
    { cfg, msg }: ArtifactEntry,
    hasLevel = false,
    hasCount = false,
    hasTap = false,
    /** Whether the tip shows the best possible values. */
    isPre = false,
  ) {
    this.showLabels(hasLevel, hasCount, false)
    this.img_artifact.url = cfg ? `ui://IconXunbao/${cfg.icon}` : ''
    this.img_bd.url = framePicture(cfg?.quality)
    this.tip = cfg ? { cfg, msg, isPre } : undefined
    if (hasTap) this.on('tap', this.onIconClick, this)
  }

  setBookInfo(
    _index: number,
    { cfg, record }: ArtifactBookEntry,
    hasLevel = false,
    hasCount = false,
    hasTap = false,
  ) {
    this.showLabels(hasLevel, hasCount, true)
    this.img_artifact.url = `ui://IconXunbao/${cfg.icon}${record ? '' : '_s'}`
    this.img_bd.url = framePicture(cfg.quality)
    this.lbl_name.text = record ? cfg.name : '???'
    this.lbl_name.color = CommonFunction.getQualityColor(record ? cfg.quality : 1)
    this.tip = record ? { cfg, msg: null } : undefined
    if (hasTap) this.on('tap', this.onIconClick, this)
  }

  private showLabels(hasLevel: boolean, hasCount: boolean, hasName: boolean) {
    this.lbl_level.visible = hasLevel
    this.lbl_count.visible = hasCount
    this.lbl_name.visible = hasName
  }

  private onIconClick() {
    if (this.tip) GModule.openPanel('Common', 'TipsTreasurePanel', { param: this.tip })
  }
}
