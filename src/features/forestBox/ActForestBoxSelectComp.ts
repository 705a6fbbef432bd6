import { ActForestBoxSelectCompUI } from '#gen/ui/ActForestBox'
import { IconSize } from '../../common/icons/IconItem'
import type { MyItemData } from '../../tables'

/** One of the options for the content of a box. */
export class ActForestBoxSelectComp extends ActForestBoxSelectCompUI {
  setInfo(item: MyItemData, isSelected: boolean) {
    this.nd_icon.setInfo(item, IconSize.SIZE100, true, false)
    this.c1.page = isSelected ? 1 : 0
  }
}
