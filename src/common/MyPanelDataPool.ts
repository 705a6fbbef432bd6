/*
 * Indexes the OpenPanel rows by panel name and page during init, so a lookup costs one map access
 * and gives undefined for a pair that has no row.
 */
import { GData, type PlayerPool } from '../core/GData'
import type { Row } from '../tables'

/** Animations of panels, by panel and page. */
export class MyPanelDataPool implements PlayerPool {
  private readonly rows = new Map<string, Row<'OpenPanel'>>()

  init() {
    for (const row of GData.aaa.sOpenPanelDataPool.getLines()) {
      this.rows.set(this.getPanelKey(row.panel_name, row.page), row)
    }
  }

  getPanelKey(panel: string, page: number) {
    return `${panel}_${page}`
  }

  getPanelOpenInfo(panel: string, page = 0) {
    return this.rows.get(this.getPanelKey(panel, page))
  }
}
