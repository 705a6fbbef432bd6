/*
 * Shows one pack of the shop and buys it on a tap. A pack costs either an item, namely the first
 * entry of `price`, or a pay price looked up in the store, or nothing. `setInfo` picks the display
 * for these cases, and `buy` checks stock and cost again before it sends the request.
 */
import { ActDigGiftDetialCompUI } from '#gen/ui/ActDig'
import { CommonFunction } from '../../../common/CommonFunction'
import { IconSize } from '../../../common/icons/IconItem'
import { markPrice, smallPicture } from '../../../common/icons/pictures'
import { noticeText } from '../../../common/notice'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { StringTool } from '../../../core/StringTool'
import { notices, type Row } from '../../../tables'

/** A pack with its contents, remaining purchases and price. */
export class ActDigGiftDetialComp extends ActDigGiftDetialCompUI {
  private pack!: Row<'Shop'>

  override onCreate() {
    this.btn_buy.on('tap', this.buy, this)
  }

  setInfo(pack: Row<'Shop'>) {
    this.pack = pack
    const left = GData.myStoreDataPool.getLeft(pack)
    // Undefined if `price` is empty, which sends the pack down the other branch below.
    const [cost] = pack.price
    this.lbl_name.text = pack.name
    this.lbl_limit.setVar('cur', left).setVar('max', pack.limit).flushVars()
    this.ls_item.show(pack.goods, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.c1.page = left === 0 ? 1 : 0
    this.c2.page = cost ? 1 : 0
    if (cost) {
      // Clears the title that an earlier pack may have left, as the cost has its own label and
      // icon.
      this.btn_buy.title = ''
      this.lbl_cost.text = StringTool.formatNumberThousand(cost.count)
      markPrice(this.lbl_cost, cost)
      this.img_cost.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(cost))
    } else {
      // Without a pay price the pack is free, and the button offers to take it.
      const price = GData.myStoreDataPool.getPriceByShopCfg(pack)
      this.btn_buy.title = price ? CommonFunction.fromatPayPrice(price) : noticeText(notices.take)
    }
  }

  private buy() {
    const [cost] = this.pack.price
    // The stock is read at the tap, not when the row was filled, and comes before the cost: a pack
    // that is both sold out and too dear is reported as sold out.
    if (GData.myStoreDataPool.isSoldOut(this.pack)) GFun.showMessageNotice(notices.packSoldOut)
    else if (cost && !GData.myBagInfoPool.checkItemEnough(cost)) GFun.showMessageNotice(notices.notEnough)
    else GData.myStoreDataPool.reqStoreBuy(this.pack.id)
  }
}
