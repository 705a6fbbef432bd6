/*
 * Fills the details of one piece: name, level, talent, score and two attribute lists. `setInfo`
 * also stores the equipment type, which the button's handler later passes to the skin panel.
 */
import { TipsEquipCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { UnitAttrType } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { sortedAttributes } from './rows/showAttribute'

/** The details of a piece of equipment. */
export class TipsEquipComp extends TipsEquipCompUI {
  /**
   * Equipment type of the piece shown last, or 0 if it has no static info.
   */
  private slot = 0

  override onCreate() {
    this.btn_huanhua.on('tap', this.onChangeLook, this)
  }

  setInfo(equip: MyEquipData, canChangeLook = false) {
    const info = GData.myBagInfoPool.getEquipStaticInfo(equip)
    this.slot = info?.equipType ?? 0
    // Must come before the next statement, which reads the visibility of this node's icon.
    this.nd_item.setInfo(equip, true, false, false, canChangeLook)
    // The icon marks pieces that are visible on the hero.
    this.btn_huanhua.visible = canChangeLook && this.nd_item.img_huanhua.visible

    this.lbl_name
      .setVar('quality', CommonFunction.getQualityName(equip.quality))
      .setVar('name', info?.name ?? '')
      .flushVars()
    this.lbl_name.color = CommonFunction.getQualityColor(equip.quality)
    this.lbl_level.setVar('value', equip.level).flushVars()
    // A talent level of 0 or none selects page 0.
    this.c1.page = equip.talent_level ? 1 : 0
    this.lbl_talent.setVar('value', equip.talent_level).flushVars()
    this.showAttributes(equip)
  }

  private showAttributes(equip: MyEquipData) {
    const attributes = sortedAttributes(CommonFunction.getEquipAttrsAll(equip))
    // Ids up to and including `SPEED` are base attributes and higher ones are extra. The score
    // below counts both groups.
    const base = attributes.filter(({ id }) => id <= UnitAttrType.SPEED)
    const extra = attributes.filter(({ id }) => id > UnitAttrType.SPEED)
    this.lbl_score.setVar('value', CommonFunction.calcAttrScore(attributes)).flushVars()
    this.ls_attr.show(base, (row, attribute) => row.setInfo(attribute))
    // Each extra row also gets the value of the same attribute id from `clone_attr`.
    this.ls_attr1.show(extra, (row, attribute) =>
      row.setInfo(attribute, CommonFunction.getAttrValue(equip.clone_attr, attribute.id)),
    )
    this.c2.page = extra.length ? 1 : 0
    this.ls_attr1.scrollTo(0)
  }

  private onChangeLook() {
    GModule.openPanel('Role', 'RoleEquipSkinPanel', { param: this.slot })
  }
}
