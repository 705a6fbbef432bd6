/*
 * Draws one daily pack and starts its purchase. setInfo keeps the goods and derives the pages,
 * texts and button title from their offer. Both buttons lead to buy, which works out the offer
 * again at the tap, so a pack that has sold out since it was drawn brings a notice instead of a
 * request.
 */
import { ActDailyGiftCompUI } from '#gen/ui/ActivityDaily'
import { IconSize } from '../../common/icons/IconItem'
import { type Goods, Offer, offerOf, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { notices } from '../../tables'

/** A daily pack, which costs money, an ad or nothing. */
export class ActDailyGiftComp extends ActDailyGiftCompUI {
  declare data: Goods

  override onCreate() {
    this.btn_get.on('tap', this.buy, this)
    this.btn_ad.on('tap', this.buy, this)
  }

  setInfo(goods: Goods) {
    this.data = goods
    const { offer, left, limit } = offerOf(goods)
    this.c1.page = offer
    // descbg counts from 1 and pages from 0: 3 gives page 2, while 0 and 1 both give page 0.
    this.c2.page = Math.max(0, goods.descbg - 1)
    this.lbl_name.setVar('value', goods.name).flushVars()
    this.lbl_get.setVar('value1', left).setVar('value2', limit).flushVars()
    this.ls_item.show(goods.goods, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.btn_get.title =
      offer === Offer.SOLD_OUT ? '售 罄' : offer === Offer.FREE ? '免 费' : priceText(goods)
    this.btn_get.grayed = offer === Offer.SOLD_OUT
  }

  private buy() {
    if (offerOf(this.data).offer === Offer.SOLD_OUT) GFun.showMessageNotice(notices.packSoldOut)
    else GData.myStoreDataPool.reqStoreBuy(this.data.id)
  }
}
