import { WujinShowIconCompUI } from '#gen/ui/Wujin'
import type { MyItemData } from '../../tables'

/** A reward. `isFirst` marks it as one that is given only once. */
export class WujinShowIconComp extends WujinShowIconCompUI {
  setInfo(item: MyItemData, isFirst = false) {
    this.nd_item.setInfo(item)
    this.c1.page = isFirst ? 0 : 1
  }
}
