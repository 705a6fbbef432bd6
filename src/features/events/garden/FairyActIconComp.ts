import { FairyActIconCompUI } from '#gen/ui/FairyAct'
import type { FairyEntry } from '../../../common/icons/IconFairy'
import { fairyPicture, framePicture } from '../../../common/icons/pictures'
import { gardenYield } from '../../../tables'

export enum Place {
  EMPTY,
  /** A fairy who could be seated. */
  IDLE,
  /** A fairy who sits in the garden. */
  SEATED,
  OPEN_SEAT,
  LOCKED_SEAT,
}

/** A fairy, or an empty seat. */
export class FairyActIconComp extends FairyActIconCompUI {
  fairy?: FairyEntry
  status = Place.EMPTY

  setInfo(fairy: FairyEntry | undefined, status: Place) {
    this.fairy = fairy
    this.status = status
    this.c1.page = status
    this.img_bg.url = framePicture(fairy?.cfg.quality)
    if (!fairy) return
    this.img_icon.url = fairyPicture(fairy.cfg.icon)
    this.lbl_effic.text = `+${Math.round(gardenYield([[fairy.cfg, fairy.msg]]))}`
  }
}
