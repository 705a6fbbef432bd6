/*
 * Shows another player's wings: rank and level, the name and picture of the skin, and the
 * attributes. Everything comes from one data block, whose `params` hold the keys of two table rows
 * and whose `attr_base` is merged into a fixed list of zero values.
 */
import type { RoleOfflineData } from '#gen/proto'
import { RoleOtherWingPanelUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { sumAttributes, UnitAttrType } from '../../tables'

/** All attributes that wings can give. They are listed even if their value is 0. */
const { HP, ATK, DEF, HUSHI_XIXUE, HUSHI_JIYUN } = UnitAttrType
/**
 * The second part is a run of consecutive ids with both ends included, hence the + 1: bounds of 5
 * and 7 would give 5, 6 and 7.
 */
const usual = [
  ...[HP, ATK, DEF],
  ...Array.from({ length: HUSHI_JIYUN - HUSHI_XIXUE + 1 }, (_, at) => HUSHI_XIXUE + at),
].map(id => ({ id, value: 0 }))

export class RoleOtherWingPanel extends PanelBase<RoleOtherWingPanelUI> {
  static view = RoleOtherWingPanelUI

  override beforeAdd({ params: [level, skin], attr_base }: RoleOfflineData) {
    const { lbl_lv, lbl_name, nd_wingitem, ls_attr } = this.baseui
    // `level` is only the key of a row; the rank and level on the label are read from that row, or
    // are 0 without one.
    const wing = GData.aaa.sWingsDataPool.getLine(level ?? 0)
    const look = GData.aaa.sWingsSkinDataPool.getLine(skin ?? 0)
    lbl_lv
      .setVar('value1', wing?.rank ?? 0)
      .setVar('value2', wing?.level ?? 0)
      .flushVars()
    lbl_name.text = look?.name ?? ''
    lbl_name.color = CommonFunction.getQualityColor(look?.quality ?? 0)
    nd_wingitem.setInfo(look)
    const attributes = MsgStructAdapter.getMyAttrDatas(attr_base)
    ls_attr.show(sumAttributes(usual, attributes), (row, attribute) => row.setInfo(attribute))
  }
}
