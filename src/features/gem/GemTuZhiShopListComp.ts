/*
 * Shows one group of goods and passes a tap on as a global event with the tile, so that it needs
 * no reference to the panel around it.
 */
import { GemTuZhiShopListCompUI } from '#gen/ui/Gem'
import { GEvent } from '../../core/GEvent'
import type { UIEvent } from '../../engine/ui'
import type { Row } from '../../tables'
import type { GemShopComp } from './GemShopComp'

/** A group of drawings in the shop. */
export class GemTuZhiShopListComp extends GemTuZhiShopListCompUI {
  override onCreate() {
    this.nd_root.on('item', ({ data: tile }: UIEvent<GemShopComp>) =>
      GEvent.dispatch('EVENT_TUZHI_SHOP_CLICK', tile),
    )
  }

  /**
   * `selected` is the id of a shop row, not of a drawing.
   */
  setInfo(goods: readonly Row<'Shop'>[], selected: number, isOwned: (goods: Row<'Shop'>) => boolean) {
    this.nd_root.show(goods, (tile, row) => tile.setInfo(row, row.id === selected, isOwned(row)))
  }
}
