import { FairyFudanDetailCompUI } from '#gen/ui/Fairy'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { fairiesMost, type Row } from '../../tables'
import { FairyProxy } from './FairyProxy'

/** Row of Notice. */
const tooMany = 133
const outOfBells = 23

/** What an egg may hold. */
export class FairyFudanDetailComp extends FairyFudanDetailCompUI {
  private index = 0
  private row!: Row<'FairyIncubate'>

  override onCreate() {
    this.btn_fuhua.on('tap', this.hatch, this)
  }

  setInfo(index: number, row: Row<'FairyIncubate'>) {
    this.index = index
    this.row = row
    this.lbl_egglevel.setVar('value', row.id).flushVars()
    this.nd_egg.setInfo(row)
    this.nd_res0.setInfoItem(row.cost[0]!)
    this.ls_gailv.show(row.drop_show, (line, chance) => line.setInfo(chance))
  }

  private hatch() {
    const [cost] = this.row.cost
    if (GData.myFairyDataPool.fairyOwnList.length >= fairiesMost) GFun.showMessageNotice(tooMany)
    else if (GData.myBagInfoPool.checkItemEnough(cost!)) FairyProxy.reqFairyEggHatch(this.index)
    else {
      GFun.showGetWay(cost!)
      GData.myLimitGiftDataPool.sendTimelyGiftReq(outOfBells)
    }
  }
}
