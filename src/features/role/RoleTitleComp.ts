/*
 * Draws one title of a list, with its state split over four independent controllers, and keeps the
 * entry in `look`.
 */
import { RoleTitleCompUI } from '#gen/ui/Role'
import type { Row } from '../../tables'
import { isNew, isValid, type Look } from './looks'

export class RoleTitleComp extends RoleTitleCompUI {
  look!: Look<Row<'Title'>>

  setInfo(look: Look<Row<'Title'>>, isSelected: boolean) {
    const { cfg, msg, cur } = look
    // The worn mark and `msg` arrive in separate server messages, so a worn title counts as owned
    // even while `msg` is null.
    const isOwned = cur || isValid(look)
    this.look = look
    // A title without `msg` or with a negative time, which `isValid` treats as unlimited, gets
    // page 0.
    this.c1.page = (msg?.expire_time ?? 0) > 1 ? 1 : 0
    this.c2.page = isSelected ? 1 : 0
    this.c3.page = isOwned ? 1 : 0
    this.c4.page = cur ? 1 : 0
    this.img_bg.url = `ui://Role/chenghaodi_${cfg.quality}`
    this.img_title.url = `ui://IconCommon/${cfg.pic_name}`
    this.lbl_name.text = cfg.title_name
    this.lbl_use.text = cur ? '已使用' : isOwned ? '未使用' : '未获得'
    this.img_red.visible = isNew(look)
  }
}
