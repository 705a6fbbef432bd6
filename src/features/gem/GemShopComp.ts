import { GemShopCompUI } from '#gen/ui/Gem'
import type { Row } from '../../tables'

/** A drawing in the shop. */
export class GemShopComp extends GemShopCompUI {
  goods!: Row<'Shop'>

  setInfo(goods: Row<'Shop'>, isSelected: boolean, isOwned: boolean) {
    this.goods = goods
    // No purchase limit: the player can buy a drawing as long as he doesn't own it.
    this.nd_goods.setInfo(goods, false, -1)
    this.c1.page = isOwned ? 1 : 0
    this.c2.page = isSelected ? 1 : 0
  }
}
