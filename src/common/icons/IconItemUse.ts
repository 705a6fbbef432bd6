import { IconItemUseUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

/** An item to use, with a badge for the selected count. */
export class IconItemUse extends IconItemUseUI {
  itemData: MyItemData | null = null
  customData: unknown

  setInfo(item: MyItemData | null, hasCount = false, hasTip = false) {
    this.itemData = item
    this.nd_item.setInfo(item, IconSize.SIZE100, hasCount, hasTip)
  }

  /** Any data that the owner needs at a tap. */
  setCustomData(data: unknown) {
    this.customData = data
  }

  setUseCount(count: number) {
    this.c1.page = count > 0 ? 1 : 0
    this.lbl_usecount.setVar('value', count).flushVars()
  }
}
