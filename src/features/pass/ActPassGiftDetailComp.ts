/*
 * Shows the gift pack of one pass level and buys it. setInfo stores the level and its shop row,
 * then derives the page, the button's title and its grey state from the missing points and the
 * pack's offer. Both buttons lead to buy, which tests the same two conditions again at the tap.
 */
import { ActPassGiftDetailCompUI } from '#gen/ui/ActivityPass'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { noticeText } from '../../common/notice'
import { type Goods, Offer, offerOf } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { fillTemplate } from '../../engine/ui/template'
import { notices } from '../../tables'
import type { Level } from './MyActivityPassDataPool'

/** The gift pack of a level: for money, for watching an ad, or free. */
export class ActPassGiftDetailComp extends ActPassGiftDetailCompUI {
  private level!: Level
  private pack!: Goods

  override onCreate() {
    this.btn_get.on('tap', this.buy, this)
    this.btn_ad.on('tap', this.buy, this)
  }

  setInfo(level: Level, pack: Goods) {
    this.level = level
    this.pack = pack
    const { offer, left, limit } = offerOf(pack)
    this.lbl_name.text = pack.name
    this.lbl_level.setVar('value', level.slot).flushVars()
    this.ls_item.show(pack.goods, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.lbl_get.setVar('value1', left).setVar('value2', limit).flushVars()
    const canTake = !this.missing && offer !== Offer.SOLD_OUT
    // Page 2 stands for locked as well as sold out, page 1 for a pack that takes an ad, and page 0
    // for the others.
    this.c1.page = !canTake ? 2 : offer === Offer.AD ? 1 : 0
    // With a param of 300 and a score of 290, 11 points are missing. At 0 missing, short is false
    // and the title falls through to the price or the sold-out text.
    const short = this.missing && fillTemplate('差{exp}经验', { exp: this.missing })
    this.btn_get.title = short || (canTake ? this.price : '已售罄')
    this.btn_get.grayed = !canTake
  }

  private get missing() {
    return GData.myActivityPassDataPool.missingFor(this.level)
  }

  private get price() {
    const price = GData.myStoreDataPool.getPriceByShopCfg(this.pack)
    // A price of 0 gives the text for taking the pack instead of an amount.
    return price ? CommonFunction.fromatPayPrice(price) : noticeText(notices.take)
  }

  private buy() {
    if (this.missing) GFun.showMessageNotice(notices.stillLocked)
    else if (offerOf(this.pack).offer === Offer.SOLD_OUT) GFun.showMessageNotice(notices.packSoldOut)
    else GData.myStoreDataPool.reqStoreBuy(this.pack.id)
  }
}
