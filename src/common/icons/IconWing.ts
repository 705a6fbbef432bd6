/*
 * Shows a wing skin and keeps its state in fields beside the matching controller pages, so that an
 * owner can read it back.
 */
import { IconWingUI } from '#gen/ui/Common'
import type { Row } from '../../tables'
import { framePicture } from './pictures'

/** A skin of the wings. */
export class IconWing extends IconWingUI {
  itemData: Row<'WingsSkin'> | null = null
  index = -1
  selected = false
  used = false
  locked = false

  /**
   * Index, selection, use and lock are left alone, so a reused icon needs their setters as well.
   */
  setInfo(wing: Row<'WingsSkin'> | null) {
    this.itemData = wing
    this.img_bg.url = wing ? framePicture(wing.quality) : 'ui://Common/icon_item_bg'
    this.img_icon.url = wing ? `ui://IconWing/${wing.icon}` : ''
  }

  setItemIndex(index: number) {
    this.index = index
  }

  setSelected(isSelected: boolean) {
    this.selected = isSelected
    this.c1.page = isSelected ? 1 : 0
  }

  setUsed(isUsed: boolean) {
    this.used = isUsed
    this.c2.page = isUsed ? 1 : 0
  }

  setLock(isLocked: boolean) {
    this.locked = isLocked
    this.c3.page = isLocked ? 1 : 0
  }
}
