import { IconItemNameTitleUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

/** An item with its name, and above it a few words that came with the item. */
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
    this.lbl_name.text = this.nd_item.staticItemData?.name ?? ''
    this.lbl_title.text = item?.desc_brief ?? ''
    this.c1.page = size
  }
}
