import { TreasureLibLevelItemUI } from '#gen/ui/Treasure'
import { findTypes } from '../../common/findTypes'
import { kindPicture } from './kinds'

/** Slots for a kind of artifacts, now and with the next level. */
export class TreasureLibLevelItem extends TreasureLibLevelItemUI {
  /** At the highest level there is no next one. */
  setInfo(kind: number, slots: number, next?: number) {
    this.img_kind.url = kindPicture(kind)
    this.lbl_name.setVar('value', findTypes[kind]!).flushVars()
    this.lbl_percur.setVar('value', slots).flushVars()
    this.lbl_pernext.visible = next !== undefined
    this.lbl_pernext.setVar('value', next ?? 0).flushVars()
    this.lbl_pernext.element.classList.toggle('good', (next ?? 0) > slots)
  }
}
