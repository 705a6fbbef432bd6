/*
 * Adds a name to the standard item icon, which does the table lookup and handles the tip.
 */
import { IconItemNameUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

export class IconItemName extends IconItemNameUI {
  itemData: MyItemData | null = null

  setInfo(item: MyItemData | null, hasCount = true, hasTip = true, size = IconSize.SIZE100) {
    this.itemData = item
    this.nd_item.setInfo(item, size, hasCount, hasTip)
    // The inner `setInfo` must run first, because it finds the row with the name.
    this.lbl_name.text = this.nd_item.staticItemData?.name ?? ''
    this.c1.page = size
  }

  setHasKuang(hasFrame: boolean) {
    this.nd_item.setHasKuang(hasFrame)
  }
}
