import type { Fairy } from '#gen/proto'
import { IconFairyUI } from '#gen/ui/Common'
import { fairyGrade, type Row } from '../../tables'
import { fairyPicture, framePicture } from './pictures'

/** A fairy that the player owns. */
export interface FairyEntry {
  cfg: Row<'Fairy'>
  msg: Fairy
  /** Whether it accompanies the hero. */
  cur: boolean
}

/** A fairy of the player, a kind of fairy, or an empty place. */
export class IconFairy extends IconFairyUI {
  index = -1
  chooseIndex = -1
  fairydata: FairyEntry | null = null

  setInfo(index: number, entry: FairyEntry | null, isSelected: boolean, showsCurrent = false) {
    this.index = index
    this.c1.page = entry?.cur && showsCurrent ? 1 : 0
    this.show(entry, isSelected && !!entry)
  }

  /** An entry of a selection. Null is the choice "none". */
  setChooseInfo(index: number, entry: FairyEntry | null, isSelected: boolean) {
    this.chooseIndex = index
    this.c3.page = entry ? 0 : 1
    this.show(entry, isSelected)
  }

  /** Shows a kind of fairy instead of one that the player owns. */
  setIcon({ quality, icon }: Row<'Fairy'>) {
    this.img_bd.url = framePicture(quality)
    this.img_fairy.url = fairyPicture(icon)
    this.lbl_level.visible = false
  }

  private show(entry: FairyEntry | null, isSelected: boolean) {
    this.fairydata = entry
    this.img_bd.url = framePicture(entry?.cfg.quality)
    this.img_fairy.url = entry ? fairyPicture(entry.cfg.icon) : ''
    this.lbl_level.visible = !!entry
    if (entry) this.lbl_level.setVar('value', fairyGrade(entry.msg)).flushVars()
    this.c2.page = isSelected ? 1 : 0
  }
}
