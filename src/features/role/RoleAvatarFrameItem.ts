/*
 * Draws one portrait frame, as a cell in the list or as the large preview, which reuses the cell's
 * drawing and then overrides parts of it.
 */
import { RoleAvatarFrameItemUI } from '#gen/ui/Role'
import type { Row } from '../../tables'
import { isNew, isValid, type Look } from './looks'

/** A portrait frame, or the entry for none. */
export class RoleAvatarFrameItem extends RoleAvatarFrameItemUI {
  look!: Look<Row<'AvatarFrame'>>

  setInfo(look: Look<Row<'AvatarFrame'>>, isSelected: boolean) {
    const { cfg, cur } = look
    this.look = look
    this.c1.page = isSelected ? 1 : 0
    this.c2.page = cfg.id ? 0 : 1
    this.c3.page = cur || isValid(look) ? 1 : 0
    this.c4.page = cur ? 1 : 0
    this.img_head.url = `ui://IconCommon/${cfg.pic_name}`
    this.img_red.visible = isNew(look)
  }

  /** Shows the selected frame, large, above the list. */
  showAlone(look: Look<Row<'AvatarFrame'>>) {
    // A copy is drawn, so clearing `cur` hides the worn mark without touching the pool's entry.
    this.setInfo({ ...look, cur: false }, false)
    this.img_red.visible = false
    // Must follow setInfo, which has just set c3 by validity.
    this.c3.page = 1
    this.c5.page = 1
  }
}
