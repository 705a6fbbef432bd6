import { WingFuLingCompUI } from '#gen/ui/Wing'
import { CommonFunction } from '../../common/CommonFunction'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import { enchantRow } from '../../tables'
import { showStage } from './wingTexts'

/** The effect that each slot protects from, as it appears in the names of the pictures. */
const wards = ['xixue', 'shanbi', 'baoji', 'lianji', 'fanji', 'xuanyun']

/** A slot for an enchantment. */
export class WingFuLingComp extends WingFuLingCompUI {
  idx = 0

  setIdx(index: number) {
    this.idx = index
  }

  setInfo(level: number, isSelected: boolean) {
    const row = enchantRow(this.idx, level)
    const attribute = row?.attr[0]
    showStage(this.lbl_level, row)
    this.lbl_attr.setVar('name', attributeRow(attribute?.id ?? 0)?.attributename ?? '').flushVars()
    this.lbl_attr1.setVar('value', attribute ? CommonFunction.fromatAttrValue(attribute) : '').flushVars()
    this.img_fuling.url = `ui://Wing/img_hushi${wards[this.idx]}${isSelected ? 2 : 1}`
    this.c1.page = isSelected ? 1 : 0
  }
}
