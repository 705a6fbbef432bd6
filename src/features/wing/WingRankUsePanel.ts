/*
 * Offers the rank-up that is due, with its price, the changed attributes and the power it gives.
 * The price getter decides whether there is anything to sell: it is read on each refresh, which
 * closes the panel once the price is gone, and again on the tap that pays.
 */
import { WingRankUsePanelUI } from '#gen/ui/Wing'
import { calcAttrScore } from '../../common/attributes'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { isWingRankDue, wingGains } from '../../tables'
import { WingProxy } from './WingProxy'
import { rankChanges, showChange, showStage, showWorn } from './wingTexts'

/** Shows what the next rank adds, and sells it. */
export class WingRankUsePanel extends PanelBase<WingRankUsePanelUI> {
  static view = WingRankUsePanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_shengji, this.rankUp)
    this.onEvent('EVENT_WING_INFO', this.refresh)
    // Reaching the prices again after a change of resources keeps the amounts held up to date.
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  /**
   * Exists only if wing info is there, the rank-up is due and a next rank has a row. The other
   * methods take a price as proof of all three.
   */
  private get cost() {
    const { wingInfo } = GData.myWingDataPool
    return wingInfo && isWingRankDue(wingInfo) ? GData.myWingDataPool.rankRow(1)?.cost_rank : undefined
  }

  private refresh() {
    const { cost } = this
    // The rank has been reached meanwhile.
    if (!cost) return this.removeSelf()
    const { lbl_level, lbl_level1, nd_wingitem1, nd_wingitem2, ls_attr1, lbl_power, nd_cost0, nd_cost1 } =
      this.baseui
    const pool = GData.myWingDataPool
    showStage(lbl_level, pool.levelRow())
    // A due rank-up also leads to the next level. If rank 1 ends at level 2, this is the row of
    // level 3, the first of rank 2.
    showStage(lbl_level1, pool.levelRow(1))
    showWorn(nd_wingitem1, nd_wingitem2)
    ls_attr1.show(rankChanges(pool.rankRow(), pool.rankRow(1)), (row, change) =>
      showChange(row, change.now, change.next),
    )
    // Includes what the next level and the skin add.
    lbl_power.setVar('value', calcAttrScore(wingGains(pool.wingInfo!))).flushVars()
    nd_cost0.setInfoItem(cost[0]!)
    nd_cost1.setInfoItem(cost[1]!)
  }

  private rankUp() {
    // Read again, because the state may have changed since the last refresh.
    const { cost } = this
    if (!cost) return
    const short = GData.myBagInfoPool.checkItemsEnough(cost)
    // The panel stays open, so the player can return to it with the missing item.
    if (short) return void GFun.showGetWay(short)
    this.closeAfter(WingProxy.reqWingUpgrade())
  }
}
