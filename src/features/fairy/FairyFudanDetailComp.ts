import { FairyFudanDetailCompUI } from '#gen/ui/Fairy'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { fairiesMost, notices, type Row, Shortage } from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { HatchedFairy } from './MyFairyDataPool'

/** What an egg may hold. */
export class FairyFudanDetailComp extends FairyFudanDetailCompUI {
  private index = 0
  private row!: Row<'FairyIncubate'>
  /** Until the answer the egg stays before the player, so that a hasty tap does not reach the one below. */
  isHatching = false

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

/** She introduces herself wherever the player is by now, but over no fight and no other result. */
const introduce = (param: HatchedFairy) =>
  celebrations.add(onEnd => {
    GView.showUI('FairyGetPanel', { param })
    onEnd()
  })
