/*
 * Shows a servitor's portrait, quality frame, name and talents from its table row. The portrait is
 * found in two steps, from the skin to its body row and from there to the head's portrait row.
 */
import { TipsShiMoPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { framePicture, portraitPicture } from '../icons/pictures'

/** A servitor given as an item. */
export class TipsShiMoPanel extends PanelBase<TipsShiMoPanelUI> {
  static view = TipsShiMoPanelUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd({ skin, name, quality, talent }: Row<'CustomServitor'> | Row<'ExclusiveServitor'>) {
    const { sServitorSkinBodyDataPool, sPortraitDataPool } = GData.aaa
    const { nd_item, lbl_name, ls_attr1 } = this.baseui
    // The second entry of `skin` is the key of the body row.
    const body = sServitorSkinBodyDataPool.getLine(skin[1]!)
    // Without a body row the portrait lookup is skipped.
    nd_item.setIcon(portraitPicture(body && sPortraitDataPool.getLine(body.servitor_head)))
    nd_item.img_bg.url = framePicture(quality)
    lbl_name.markup = name
    lbl_name.color = CommonFunction.getQualityColor(quality)
    ls_attr1.show(talent, (row, id) => row.setInfo(id))
  }
}
