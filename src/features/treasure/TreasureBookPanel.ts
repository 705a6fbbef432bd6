/*
 * Derives its tiles from the handbook's sets, so a map without sets gets no tile. Tapping a tile
 * opens the sets of its map, and two events redraw the tiles.
 */
import { TreasureBookPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'

/** The `map_id` of sets that belong to no map. They come first. */
const anywhere = 99

/** The handbook, with a tile for each map. */
export class TreasureBookPanel extends PanelBase<TreasureBookPanelUI> {
  static view = TreasureBookPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onItem(this.baseui.ls_book, ({ data }) =>
      GView.showUI('TreasureBookDetailPanel', { param: data.map }),
    )
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showMaps)
    this.onEvent('EVENT_TREASURERECORD_REFRESH', this.showMaps)
  }

  override beforeAdd() {
    this.showMaps()
    this.baseui.ls_book.scrollTo(0)
  }

  private showMaps() {
    const maps = [...new Set(GData.aaa.sTreasureHandbookDataPool.getLines().map(({ map_id }) => map_id))]
    // The first difference is 0 unless just one side is 99, and then the ids sort in ascending
    // order. For example, 2, 99, 1 becomes 99, 1, 2.
    maps.sort((a, b) => Number(b === anywhere) - Number(a === anywhere) || a - b)
    this.baseui.ls_book.show(maps, (tile, map) => tile.setInfo(map))
  }
}
