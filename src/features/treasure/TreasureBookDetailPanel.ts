/*
 * Lists the sets of the map given on opening and redraws them when the handbook changes.
 * `beforeAdd` has to store the map before it draws, because `showSets` filters by that field.
 */
import { TreasureBookDetailPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The handbook's sets for a map. */
export class TreasureBookDetailPanel extends PanelBase<TreasureBookDetailPanelUI> {
  static view = TreasureBookDetailPanelUI
  private map = 1

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showSets)
  }

  override beforeAdd(map: number) {
    this.map = map
    this.showSets()
    // Done here and not in `showSets`, so a refresh doesn't send the player back to the top.
    this.baseui.ls_team.scrollTo(0)
  }

  private showSets() {
    const sets = GData.aaa.sTreasureHandbookDataPool.getLines().filter(({ map_id }) => map_id === this.map)
    this.baseui.ls_team.show(sets, (row, set) => row.setInfo(set))
  }
}
