import { IconTouXiangUI } from '#gen/ui/Common'
import type { Row } from '../../tables'
import { framePicture, portraitPicture } from './pictures'

/** A portrait that the player can choose. */
export interface PortraitEntry {
  data: Row<'Portrait'>
  /** Whether the player owns it. */
  hold: boolean
  /** Whether it is in use. */
  cur: boolean
}

export class IconTouXiang extends IconTouXiangUI {
  idx = -1

  setInfo(index: number, entry: PortraitEntry, isSelected: boolean) {
    this.idx = index
    this.c1.page = isSelected ? 1 : 0
    this.c3.page = entry.hold ? 1 : 0
    this.c4.page = entry.cur ? 1 : 0
    this.c5.page = 0
    this.show(entry)
  }

  /** The large portrait beside the list. */
  setShowInfo(entry: PortraitEntry) {
    this.c1.page = 0
    this.c3.page = 1
    this.c5.page = 1
    this.show(entry)
  }

  private show({ data }: PortraitEntry) {
    this.img_icon.url = portraitPicture(data)
    this.img_bg.url = framePicture(data.quality)
  }
}
