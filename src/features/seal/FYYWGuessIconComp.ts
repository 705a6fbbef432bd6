import { FYYWGuessIconCompUI } from '#gen/ui/FYYW'
import type { MyItemData } from '../../tables'

/** Something that can be won. */
export class FYYWGuessIconComp extends FYYWGuessIconCompUI {
  setInfo(item: MyItemData, isSelected: boolean) {
    this.c1.page = isSelected ? 1 : 0
    this.nd_item.setInfo(item, undefined, true, false)
  }
}
