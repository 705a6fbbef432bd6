/*
 * Fills two lists of artifact icons from the table row of the map it is given, without asking what
 * the player owns.
 */
import { TreasurePreviewPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Lists what can be found on a map. */
export class TreasurePreviewPanel extends PanelBase<TreasurePreviewPanelUI> {
  static view = TreasurePreviewPanelUI

  override beforeAdd(map: number) {
    const { name, preview_1, preview_2 } = GData.aaa.sTreasureMapDataPool.getLine(map)!
    const { lbl_map, ls_artifact1, ls_artifact2 } = this.baseui
    lbl_map.text = name
    for (const [list, ids] of [
      [ls_artifact1, preview_1],
      [ls_artifact2, preview_2],
    ] as const)
      list.show(ids, (icon, id, index) => {
        // The icon takes an entry of table row plus message; here there is only the row, so the
        // message is null.
        const entry = { cfg: GData.aaa.sTreasureDataPool.getLine(id), msg: null }
        icon.setInfo(index, entry, false, false, true, true)
      })
  }
}
