/*
 * Draws one material of a rank-up, either a fairy or the player's stones, along with a mark for
 * whether it is chosen.
 */
import { FairyRankIconUI } from '#gen/ui/Fairy'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import type { MyItemData } from '../../tables'
import type { Material } from './FairyRankChoosePanel'

export class FairyRankIcon extends FairyRankIconUI {
  material!: Material

  /** Without a fairy it shows the stones that the player has. */
  setInfo(material: Material, stone: MyItemData) {
    const { fairy } = material
    this.material = material
    this.c1.page = fairy ? 0 : 1
    if (fairy) this.nd_fairy.setInfo(0, fairy, false)
    else this.nd_good.setInfo(GData.myBagInfoPool.getItemInfo(stone)!, IconSize.SIZE100, true, false)
    // Each `setInfo` clears the mark, so a choice must be shown with `setSelect` afterwards.
    this.setSelect(false)
  }

  setSelect(isChosen: boolean) {
    this.c2.page = isChosen ? 1 : 0
  }
}
