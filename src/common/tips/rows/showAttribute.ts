import { GData } from '../../../core/GData'
import type { Label } from '../../../engine/ui'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'

export const attributeRow = (id: number) => GData.aaa.sBasicAttributeDataPool.getLine(id)

/** Fills the variables `name` and `value`, which may be in one label or in two. */
export function showAttribute(attribute: MyAttrData, nameLabel: Label, valueLabel = nameLabel) {
  nameLabel.setVar('name', attributeRow(attribute.id)?.attributename ?? '').flushVars()
  valueLabel.setVar('value', CommonFunction.fromatAttrValue(attribute)).flushVars()
}

/** Sorts a copy by attribute id, as the list may belong to a table. */
export const sortedAttributes = (attributes: readonly MyAttrData[]) =>
  attributes.toSorted((a, b) => a.id - b.id)
