import { ActDigDigDetialCompUI } from '#gen/ui/ActDig'
import { IconSize } from '../../../common/icons/IconItem'
import type { MyItemData } from '../../../tables'

/** One place of a layer, with the item that is or was there. */
export class ActDigDigDetialComp extends ActDigDigDetialCompUI {
  setInfo(item: MyItemData, isLeft: boolean) {
    this.nd_item.setInfo(item, IconSize.SIZE80)
    this.img_kuang.visible = isLeft
    this.nd_item.grayed = !isLeft
  }

  light(isLit: boolean) {
    this.c1.page = isLit ? 1 : 0
  }
}
