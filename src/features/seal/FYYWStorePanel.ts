import { FYYWStorePanelUI } from '#gen/ui/FYYW'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { ResType } from '../../tables'
import { buyGoods } from './sealShop'

/**
 * The store of the trial, with the goods of the day and those that traders have left. Its currency is marks of the
 * trial.
 */
export class FYYWStorePanel extends PanelBase<FYYWStorePanelUI> {
  static view = FYYWStorePanelUI

  override initView() {
    this.baseui.nd_res.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    const { btn_close, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onItem(ls_item, ({ data }) => buyGoods(this.goods[ls_item.rows.indexOf(data)]!))
    this.onEvent('EVENT_SEALSTORE_REFRESH', this.refresh)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    this.baseui.ls_item.scrollTo(0)
    this.everySecond(this.showTime)
  }

  /** Goods that are sold out come last. */
  private get goods() {
    return GData.myFYYWDataPool.goodsAt().sort((a, b) => Number(!a.stock) - Number(!b.stock))
  }

  private refresh() {
    this.baseui.nd_res.setInfo(GData.myUserInfoPool.getRes(ResType.SHIJIANZHENGMING))
    this.baseui.ls_item.show(this.goods, (tile, { goods, stock }) => tile.setInfo(goods, false, stock))
  }

  private showTime() {
    const left = TimeTool.getLastDayStartCount(GServer.realSystemTime)
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime5(left)).flushVars()
  }
}
