/*
 * Fills one equipment card: quality, name and attributes through one call, the change of power
 * through another. The sorted attributes are split into two lists, and a row also gets the value
 * that the other piece has for the same attribute id.
 */
import { MoFaZhenEquipItemCompUI } from '#gen/ui/MoFaZhen'
import { CommonFunction } from '../../common/CommonFunction'
import { costColor } from '../../common/icons/pictures'
import { sortedAttributes } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { UnitAttrType } from '../../tables'

/** A piece of equipment. Each attribute shows whether it is higher or lower than that of the other piece. */
export class MoFaZhenEquipItemComp extends MoFaZhenEquipItemCompUI {
  setInfo(piece: MyEquipData, other?: MyEquipData) {
    const { quality } = piece
    this.c1.page = 1
    this.nd_equip.setInfo(piece)
    this.lbl_name
      .setVar('quality', CommonFunction.getQualityName(quality))
      .setVar('name', GData.myBagInfoPool.getEquipStaticInfo(piece)?.name ?? '')
      .flushVars()
    this.lbl_name.color = CommonFunction.getQualityColor(quality)

    const attributes = sortedAttributes(CommonFunction.getEquipAttrsAll(piece))
    // Without another piece, the rows still do their lookup, but in an empty list.
    const others = other ? CommonFunction.getEquipAttrsAll(other) : []
    // Both lists use this one test, so an attribute lands in exactly one of them; SPEED itself
    // belongs to the first.
    const isBase = ({ id }: { id: number }) => id <= UnitAttrType.SPEED
    this.ls_attr.show(attributes.filter(isBase), (row, attribute) =>
      row.setInfo(attribute, CommonFunction.getAttrValue(others, attribute.id)),
    )
    this.ls_attr1.show(
      attributes.filter(attribute => !isBase(attribute)),
      (row, attribute) => row.setExtraInfo(attribute, CommonFunction.getAttrValue(others, attribute.id)),
    )
  }

  /** Shows how the hero's power would change with the new piece. */
  setGain(gain: number) {
    this.c2.page = 1
    // A negative number brings its own sign: -5 stays -5, while 0 becomes +0 and 12 becomes +12.
    this.lbl_power.setVar('name', gain < 0 ? gain : `+${gain}`).flushVars()
    this.lbl_power.color = costColor(gain >= 0)
  }
}
