/*
 * Shows one group of goods as tiles and opens the purchase dialog on a tap; the listener is set
 * once and reads the goods from the tapped tile, so setInfo can refill the tiles freely.
 */
import { StroeDaoJuListCompUI } from '#gen/ui/Store'
import type { IconItemStore } from '../../common/icons/IconItemStore'
import { GFun } from '../../core/GFun'
import type { UIEvent } from '../../engine/ui'
import type { Goods } from './MyStoreDataPool'

/** A group of items. */
export class StroeDaoJuListComp extends StroeDaoJuListCompUI {
  override onCreate() {
    this.nd_root.on('item', ({ data: tile }: UIEvent<IconItemStore>) => GFun.showShopBuy(tile.goods))
  }

  setInfo(goods: readonly Goods[]) {
    this.nd_root.show(goods, (tile, each) => tile.setInfo(each))
  }
}
