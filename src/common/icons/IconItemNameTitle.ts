/*
 * Combines the standard item icon with its table name and a title that comes from the entry
 * itself.
 */
import { IconItemNameTitleUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

/** An item with its name, and a short text above it. */
export class IconItemNameTitle extends IconItemNameTitleUI {
  itemData: MyItemData | null = null

  setInfo(
    item: (MyItemData & { desc_brief?: string }) | null,
    hasCount = true,
    hasTip = true,
    size = IconSize.SIZE100,
  ) {
    this.itemData = item
    this.nd_item.setInfo(item, size, hasCount, hasTip)
    // Read after the inner `setInfo`, which fills `staticItemData`. An unknown item gets an empty
    // name.
    this.lbl_name.text = this.nd_item.staticItemData?.name ?? ''
    this.lbl_title.text = item?.desc_brief ?? ''
    this.c1.page = size
  }
}
