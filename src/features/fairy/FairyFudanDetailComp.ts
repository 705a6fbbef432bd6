import { FairyFudanDetailCompUI } from '#gen/ui/Fairy'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { fairiesMost, notices, type Row, Shortage } from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { HatchedFairy } from './MyFairyDataPool'

/** How likely an egg contains fairies of each quality. */
export class FairyFudanDetailComp extends FairyFudanDetailCompUI {
  private index = 0
  private row!: Row<'FairyIncubate'>
  private isHatching = false

  override onCreate() {
    this.btn_fuhua.on('tap', event => {
      // Otherwise the details would also close, as after a tap beside the button.
      event.stop()
      void this.hatch()
    })
  }

  setInfo(index: number, row: Row<'FairyIncubate'>) {
    this.index = index
    this.row = row
    this.lbl_egglevel.setVar('value', row.id).flushVars()
    this.nd_egg.setInfo(row)
    this.nd_res0.setInfoItem(row.cost[0]!)
    this.ls_gailv.show(row.drop_show, (line, chance) => line.setInfo(chance))
  }

  private async hatch() {
    const [cost] = this.row.cost
    if (this.isHatching) return
    if (GData.myFairyDataPool.fairyOwnList.length >= fairiesMost) GFun.showMessageNotice(notices.fairyBagFull)
    else if (GData.myBagInfoPool.checkItemEnough(cost!)) {
      this.isHatching = true
      this.btn_fuhua.grayed = true
      const answer = await FairyProxy.reqFairyEggHatch(this.index)
      this.btn_fuhua.grayed = false
      this.isHatching = false
      const { fairyGet } = GData.myFairyDataPool
      if (answer && fairyGet) introduce(fairyGet)
    } else {
      GFun.showGetWay(cost!)
      GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.FAIRY_BELLS)
    }
  }
}

/** Introduces the pet wherever the player is now, but not during a fight or another result. */
const introduce = (param: HatchedFairy) =>
  celebrations.add(onEnd => {
    GView.showUI('FairyGetPanel', { param })
    onEnd()
  })
