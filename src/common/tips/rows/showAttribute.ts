import { GData } from '../../../core/GData'
import type { Label } from '../../../engine/ui'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'

export const attributeRow = (id: number) => GData.aaa.sBasicAttributeDataPool.getLine(id)

/** Fills the variables `name` and `value`, which stand in one text or in two. */
export function showAttribute(attribute: MyAttrData, nameLabel: Label, valueLabel = nameLabel) {
  nameLabel.setVar('name', attributeRow(attribute.id)?.attributename ?? '').flushVars()
  valueLabel.setVar('value', CommonFunction.fromatAttrValue(attribute)).flushVars()
}

/** In the order in which players know them. The list may belong to a table, so it stays as it is. */
export const sortedAttributes = (attributes: readonly MyAttrData[]) =>
  attributes.toSorted((a, b) => a.id - b.id)
