/*
 * Passes the item to the inner icon without its count and shows the two given numbers instead.
 */
import { IconItemCostUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

/** An item with two numbers below it, compared with each other. */
export class IconItemCost extends IconItemCostUI {
  itemData: MyItemData | null = null

  setInfo(item: MyItemData | null, first = 0, second = 0, hasTip = true, size = IconSize.SIZE100) {
    this.itemData = item
    this.nd_item.setInfo(item, IconSize.SIZE100, false, hasTip)
    this.lbl_name.setVar('count1', first).setVar('count', second).flushVars()
    // Equal numbers count as not greater: 5 and 5 give page 1, 6 and 5 give page 0.
    this.c1.page = first > second ? 0 : 1
    this.c2.page = size
  }
}
