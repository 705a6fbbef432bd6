/*
 * Shows one shop pack with its goods, price and purchases left, and buys it on a tap. The button
 * reads `pack` at tap time, so `setInfo` must have run before.
 */
import { TreasureGiftCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'

/** A gift pack. */
export class TreasureGiftComp extends TreasureGiftCompUI {
  private pack!: Row<'Shop'>

  override onCreate() {
    this.btn_get.on('tap', () => GData.myStoreDataPool.reqStoreBuy(this.pack.id))
  }

  setInfo(pack: Row<'Shop'>) {
    this.pack = pack
    const store = GData.myStoreDataPool
    const price = store.getPriceByShopCfg(pack)
    this.lbl_name.text = pack.name
    this.ls_item.show(pack.goods, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.lbl_get.setVar('value1', store.getLeft(pack)).setVar('value2', pack.limit).flushVars()
    // A price of 0 counts as free, and the title then offers to claim the pack.
    this.btn_get.title = price ? CommonFunction.fromatPayPrice(price) : '领 取'
    this.c1.page = store.isSoldOut(pack) ? 2 : 0
  }
}
