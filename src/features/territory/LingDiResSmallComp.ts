/*
 * Shows a resource's icon and level by its id, and hides itself if the id is missing, 0 or without
 * a row.
 */
import { LingDiResSmallCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'

export class LingDiResSmallComp extends LingDiResSmallCompUI {
  setInfo(resource?: number) {
    const row = resource && GData.aaa.sTerritoryDataPool.getLine(resource)
    this.visible = !!row
    if (!row) return
    this.img_res.url = `ui://LingDi/${row.icon}`
    this.lbl_lv.setVar('value', row.level).flushVars()
  }
}
