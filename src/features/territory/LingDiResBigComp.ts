/*
 * Draws one resource with its icon, level and remaining time. `setInfo` keeps the place, so that
 * `showTime` can work out the countdown again from `finish_time` without new data.
 */
import type { LandRes } from '#gen/proto'
import { LingDiResBigCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { PlaceState } from './MyLingDiDataPool'

/** The resource at a place. The parent calls `showTime` each second. */
export class LingDiResBigComp extends LingDiResBigCompUI {
  private place?: LandRes

  setInfo(place: LandRes) {
    this.place = place
    const { icon, level } = GData.aaa.sTerritoryDataPool.getLine(place.res_id)!
    this.img_res.url = `ui://LingDi/${icon}`
    this.lbl_lv.setVar('value', level).flushVars()
    this.c1.page = place.status === PlaceState.FREE ? 0 : 1
    this.showTime()
  }

  showTime() {
    // Before the first `setInfo` there is no place, and 0 stands in for its finish time.
    const left = GServer.getCountDown(this.place?.finish_time ?? 0)
    this.lbl_time.text = TimeTool.formatTime(Math.max(0, left))
  }
}
