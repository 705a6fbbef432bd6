/*
 * Lists the shop's goods with the player's stock of the currency. A tap on a tile opens the common
 * purchase dialog, and its result comes back through the two events, which redraw both the list
 * and the stock.
 */
import { WujinStorePanelUI } from '#gen/ui/Wujin'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { ResType } from '../../tables'

/** The tower's shop. Its currency is found in the tower. */
export class WujinStorePanel extends PanelBase<WujinStorePanelUI> {
  static view = WujinStorePanelUI

  override initView() {
    this.baseui.nd_res.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onItem(this.baseui.ls_item, ({ data }) => GFun.showShopBuy(data.goods))
    this.onEvent('EVENT_STORE_INFO', this.refresh)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    // Only opening scrolls to the top. `refresh` leaves the position alone, so the list doesn't
    // jump after a purchase.
    this.baseui.ls_item.scrollTo(0)
  }

  private refresh() {
    this.baseui.nd_res.setInfo(GData.myUserInfoPool.getRes(ResType.WUJINZHIXI))
    this.baseui.ls_item.show(GData.myWujinDataPool.getStoreItem(), (tile, goods) => tile.setInfo(goods))
  }
}
