/*
 * Shows a servitor's portrait, frame and level. The frame follows the quality in the servitor's
 * own row, while the portrait follows the body it wears.
 */
import type { Servitor } from '#gen/proto'
import { IconShiMoUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { framePicture, portraitPicture } from './pictures'

/** A servitor, shown by its body (the second part of its look). */
export class IconShiMo extends IconShiMoUI {
  shimoInfo: Servitor | null = null

  setInfo(servitor: Servitor | null) {
    const tables = GData.aaa
    const row = servitor && tables.sServitorDataPool.getLine(servitor.conf_id)
    // The portrait is found in two steps: the body's row names a head, and that key leads to the
    // portrait row.
    const body = servitor && tables.sServitorSkinBodyDataPool.getLine(servitor.skin[1]!)
    this.shimoInfo = servitor
    this.img_bg.url = framePicture(row?.quality)
    this.img_icon.url = portraitPicture(body && tables.sPortraitDataPool.getLine(body.servitor_head))
    this.lbl_level.visible = !!servitor
    this.lbl_level.setVar('value', servitor?.level ?? 0).flushVars()
    this.c1.page = servitor?.share_info ? 1 : 0
  }

  setIcon(url: string) {
    // Replaces only the picture and hides the level. The frame and `shimoInfo` stay from before.
    this.lbl_level.visible = false
    this.img_icon.url = url
  }
}
