import { TreasureLibLevelItemUI } from '#gen/ui/Treasure'
import { findTypes } from '../../common/findTypes'
import { kindPicture } from './kinds'

/** Number of slots for a type of artifact, on this level of the house and on the next. */
export class TreasureLibLevelItem extends TreasureLibLevelItemUI {
  /** `next` is undefined at the highest level. */
  setInfo(kind: number, slots: number, next?: number) {
    this.img_kind.url = kindPicture(kind)
    this.lbl_name.setVar('value', findTypes[kind]!).flushVars()
    this.lbl_percur.setVar('value', slots).flushVars()
    this.lbl_pernext.visible = next !== undefined
    this.lbl_pernext.setVar('value', next ?? 0).flushVars()
    this.lbl_pernext.element.classList.toggle('good', (next ?? 0) > slots)
  }
}
