/*
 * Shows what another player's gems give him, from the data block that the caller passes in. The
 * block's first parameter picks the drawing whose quality colours the frame, and its base
 * attributes fill the sorted list.
 */
import type { RoleOfflineData } from '#gen/proto'
import { RoleOhterGemEnterPanelUI } from '#gen/ui/Role'
import { framePicture } from '../../common/icons/pictures'
import { sortedAttributes } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'

/** The attributes that another player gets from his gems. */
export class RoleOhterGemEnterPanel extends PanelBase<RoleOhterGemEnterPanelUI> {
  static view = RoleOhterGemEnterPanelUI

  override beforeAdd({ params: [drawing], attr_base }: RoleOfflineData) {
    const { c1, nd_icon, nd_bg, ls_attr } = this.baseui
    c1.page = attr_base.length ? 1 : 0
    nd_icon.url = 'ui://Common/icon_baoshi4'
    // Without a drawing the lookup uses id 0, and a missing row leaves the quality undefined.
    nd_bg.url = framePicture(GData.aaa.sGemDrawingDataPool.getLine(drawing ?? 0)?.quality)
    const attributes = sortedAttributes(MsgStructAdapter.getMyAttrDatas(attr_base))
    ls_attr.show(attributes, (row, attribute) => row.setInfo(attribute))
  }
}
