/*
 * Draws one fashion, as a cell in the list or as the large preview, which draws a changed copy of
 * the look and then overrides the marks.
 */
import { RoleAvatarItemUI } from '#gen/ui/Role'
import { framePicture } from '../../common/icons/pictures'
import type { Row } from '../../tables'
import { isNew, isValid, type Look } from './looks'

/** A fashion, or the entry for none. */
export class RoleAvatarItem extends RoleAvatarItemUI {
  look!: Look<Row<'Avatar'>>

  setInfo(look: Look<Row<'Avatar'>>, isSelected: boolean) {
    const { cfg, cur } = look
    // The entry for none is known by its picture name here, not by id 0 as for frames.
    const isNone = cfg.pic_name === '-1'
    this.look = look
    this.c1.page = isSelected ? 1 : 0
    this.c2.page = isNone ? 1 : 0
    this.c3.page = cur || isValid(look) ? 1 : 0
    this.c4.page = cur ? 1 : 0
    this.img_bd.url = framePicture(isNone ? 0 : cfg.quality)
    this.img_head.url = isNone ? '' : `ui://IconItemBig/${cfg.avatar_icon}`
    this.img_red.visible = isNew(look)
  }

  /** Shows the selected fashion, large, above the list. */
  showAlone(look: Look<Row<'Avatar'>>) {
    this.setInfo({ ...look, cur: false }, false)
    this.img_red.visible = false
    // Set after setInfo, so a fashion that the player lacks looks the same as an owned one in the
    // preview.
    this.c3.page = 1
  }
}
