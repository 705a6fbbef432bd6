/*
 * Shows one shop entry: its purchase limit, discount, picture and price. `setInfo` fills the whole
 * icon and leaves the price to `showPrice`, which separates goods paid with items from those paid
 * with money.
 */
import { IconItemStoreUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { StringTool } from '../../core/StringTool'
import { isDouble, type Row } from '../../tables'
import { SHOW_DISCOUNT_TAGS } from '../CommonConst'
import { CommonFunction } from '../CommonFunction'
import { costColor, smallPicture } from './pictures'

const free = '免费'

/** Goods in a shop, with the remaining purchases and the price. */
export class IconItemStore extends IconItemStoreUI {
  goods?: Row<'Shop'>

  /** `left` is the number of remaining purchases, by default from the store. Negative means unlimited. */
  setInfo(goods: Row<'Shop'>, hasTip = false, left = GData.myStoreDataPool.getLeft(goods)) {
    this.goods = goods
    // With 3 left, `c1` is on page 1. With 0 left, `c4` is on page 1. With -1, for unlimited, both
    // stay on page 0.
    this.c1.page = left > 0 ? 1 : 0
    this.c4.page = left === 0 ? 1 : 0
    // The total is never below the remainder: 5 left with a limit of 3 shows 5 as the total.
    this.lbl_xiangou.setVar('cur', left).setVar('res', Math.max(left, goods.limit)).flushVars()
    this.lbl_discount.visible = SHOW_DISCOUNT_TAGS && goods.price.length > 0 && goods.discount > 0
    this.lbl_discount.setVar('value', goods.discount).flushVars()
    this.c2.page = isDouble(goods, GData.myStoreDataPool.getShopItemNum(goods.id)) ? 0 : 1

    // An icon of '-1' means that the goods have no picture of their own. Their first item is shown
    // instead, so the list must not be empty.
    const hasPicture = goods.icon !== '-1'
    this.c5.page = hasPicture ? 1 : 0
    if (hasPicture) this.img_zuanshi.url = `ui://Store/${goods.icon}`
    else this.nd_item.setInfo(goods.goods[0]!, undefined, true, hasTip)
    this.lbl_name.text = goods.name
    this.showPrice(goods)
  }

  /** Red when the player can't pay. */
  private showPrice(goods: Row<'Shop'>) {
    // Only the first price entry is shown and checked. Without one, the goods have a money price.
    const [cost] = goods.price
    this.c3.page = cost ? 0 : 1
    if (cost) {
      this.img_cost.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(cost))
      // A price entry with count 0 reads as free, but still shows the picture of its item.
      this.lbl_price.text = cost.count ? StringTool.formatNumberThousand(cost.count) : free
      this.lbl_price.color = GData.myBagInfoPool.checkItemEnough(cost) ? '' : costColor(false)
    } else {
      const price = GData.myStoreDataPool.getPriceByShopCfg(goods)
      this.lbl_price1.setVar('price', price ? CommonFunction.fromatPayPrice(price) : free).flushVars()
    }
  }
}
