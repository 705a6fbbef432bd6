/*
 * Previews one look and lists its attributes sorted by id. The field that is set in the parameter
 * decides the page of `c1` and whether the hero model or a picture is used.
 */
import { TipsRolePanelUI } from '#gen/ui/Common'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'
import type { ItemStaticInfo } from '../itemInfo'
import { PvpUnitSkinAdapter } from '../looks/PvpUnitSkinAdapter'
import { sortedAttributes } from './rows/showAttribute'

/** Exactly one field is set. */
export interface LookTipParam {
  avatar?: ItemStaticInfo | null
  avatarFrame?: ItemStaticInfo | null
  title?: ItemStaticInfo | null
  wing?: ItemStaticInfo
}

/** Pages of `c1`. */
enum Look {
  /**
   * The values serve as page numbers, from `WORN` 0 to `TITLE` 2, so their order must match the
   * pages.
   */
  WORN,
  FRAME,
  TITLE,
}

/** Preview and attributes of a fashion, wings, a portrait frame or a title. */
export class TipsRolePanel extends PanelBase<TipsRolePanelUI> {
  static view = TipsRolePanelUI
  private readonly hero = new PvpUnitSkinAdapter()

  override initView() {
    // The hero is attached once here, and `beforeAdd` only changes what it wears.
    this.baseui.nd_anim.addChild(this.hero.rootNode)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ avatar, avatarFrame, title, wing }: LookTipParam) {
    const { c1, img_frame, img_title, lbl_framename, lbl_title1, lbl_getway, ls_attr } = this.baseui
    // The first field that is not null wins. With none set, the destructuring throws.
    const { name, desc, cfg } = (avatar ?? avatarFrame ?? title ?? wing)!
    const row = cfg as Row<'Avatar'> | Row<'AvatarFrame'> | Row<'Title'>
    const picture = `ui://IconCommon/${row.pic_name}`
    c1.page = avatarFrame ? Look.FRAME : title ? Look.TITLE : Look.WORN
    if (avatar) this.hero.showAvatarQuick(row as Row<'Avatar'>)
    if (wing) this.hero.wearWing(wing.itemid)
    img_frame.url = avatarFrame ? picture : ''
    img_title.url = title ? picture : ''
    lbl_framename.markup = lbl_title1.markup = name
    // A description that only repeats the name is left out.
    lbl_getway.markup = desc === name ? '' : desc
    ls_attr.show(sortedAttributes(row.attr), (line, attribute) => line.setInfo(attribute))
  }
}
