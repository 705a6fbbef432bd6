import { ActivityQiRiCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { ActivityXFHDProxy } from './ActivityXFHDProxy'
import { DayState } from './MyActivityDataPool'

/** The seven-day sign-in with a gift per day. The gift of the last day is a pet, shown as a figure. */
export class ActivityQiRiComp extends ActivityQiRiCompUI {
  override onCreate() {
    for (const [index, cell] of this.cells.entries())
      cell.on('tap', () => {
        const day = index + 1
        const isHis = GData.myActivityDataPool.stateOf(day) === DayState.CLAIMABLE
        if (isHis) ActivityXFHDProxy.reqActCheckIn(day)
      })
  }

  private get cells() {
    return [
      this.nd_day_1,
      this.nd_day_2,
      this.nd_day_3,
      this.nd_day_4,
      this.nd_day_5,
      this.nd_day_6,
      this.nd_day_7,
    ]
  }

  setInfo() {
    for (const [index, row] of GData.aaa.sActSignDataPool.getLines().entries())
      this.cells[index]!.setInfo(row, GData.myActivityDataPool.stateOf(row.id))
  }
}
