/*
 * Shows one attribute as picture, short name and formatted value, all chosen by the attribute's
 * id.
 */
import { ShiMoEquipAttrCompUI } from '#gen/ui/ShiMo'
import { fromatAttrValue } from '../../common/attributeTexts'
import { GData } from '../../core/GData'
import { type MyAttrData, UnitAttrType } from '../../tables'

/**
 * `setInfo` builds the picture's address from this map, so an attribute needs an entry here before
 * it can be shown.
 */
const pictures: { [attribute: number]: string } = {
  [UnitAttrType.HP]: 'img_shengming',
  [UnitAttrType.ATK]: 'img_gongji',
  [UnitAttrType.DEF]: 'img_fangyu',
  [UnitAttrType.SPEED]: 'img_sudu',
}

export class ShiMoEquipAttrComp extends ShiMoEquipAttrCompUI {
  setInfo(attr: MyAttrData) {
    this.lbl_attr0.text = GData.aaa.sBasicAttributeDataPool.getLine(attr.id)!.short_name
    this.lbl_attr1.text = fromatAttrValue(attr)
    this.img_attr.url = `ui://ShiMo/${pictures[attr.id]}`
  }
}
