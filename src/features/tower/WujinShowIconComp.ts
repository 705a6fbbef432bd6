import { WujinShowIconCompUI } from '#gen/ui/Wujin'
import type { MyItemData } from '../../tables'

/** A reward; what is given only once says so. */
export class WujinShowIconComp extends WujinShowIconCompUI {
  setInfo(item: MyItemData, isFirst = false) {
    this.nd_item.setInfo(item)
    this.c1.page = isFirst ? 0 : 1
  }
}
