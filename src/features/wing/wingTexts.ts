/*
 * Fills labels and icons with wing data: stage, skin, and attribute changes. rankChanges pairs the
 * attributes of two ranks, and showChange draws one such pair.
 */
import { CommonFunction } from '../../common/CommonFunction'
import type { IconWing } from '../../common/icons/IconWing'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import type { Label } from '../../engine/ui'
import type { MyAttrData, Row } from '../../tables'

/** 2阶3级 */
export function showStage(label: Label, row?: Pick<Row<'Wings'>, 'rank' | 'level'> | null) {
  label
    .setVar('value1', row?.rank ?? 0)
    .setVar('value2', row?.level ?? 0)
    .flushVars()
}

/**
 * The default applies only to undefined. An explicit null gives an empty name and the colour of
 * quality 0.
 */
export function showSkinName(label: Label, skin = GData.myWingDataPool.skinRow) {
  label.text = skin?.name ?? ''
  label.color = CommonFunction.getQualityColor(skin?.quality ?? 0)
}

export const showWorn = (...icons: IconWing[]) => {
  for (const icon of icons) icon.setInfo(GData.myWingDataPool.skinRow)
}

interface ChangeRow {
  lbl_name: Label
  lbl_cur: Label
  lbl_next: Label
}

/** Shows the current value of an attribute, and the next one if there is one. */
export function showChange(row: ChangeRow, now: MyAttrData, next?: MyAttrData) {
  row.lbl_name.text = attributeRow(now.id)?.attributename ?? ''
  row.lbl_cur.text = CommonFunction.fromatAttrValue(now)
  row.lbl_next.visible = !!next
  if (next) row.lbl_next.text = CommonFunction.fromatAttrValue(next)
  // Also removes the class when the value is equal, lower or absent, so a reused row keeps no old
  // highlight.
  row.lbl_next.element.classList.toggle('good', !!next && next.value > now.value)
}

/** Compares the attributes of a rank with those of the next one. */
export function rankChanges(now?: Row<'WingsRank'> | null, next?: Row<'WingsRank'> | null) {
  // Stands in for an attribute that the current rank lacks. With now {1: 100} and next {1: 150, 2:
  // 20}, the pairs are 100 to 150 and 0 to 20.
  const zero = (id: number) => ({ id, value: 0 })
  return (
    (next ?? now)?.attr_rank.map(({ id }) => ({
      now: now?.attr_rank.find(attribute => attribute.id === id) ?? zero(id),
      next: next?.attr_rank.find(attribute => attribute.id === id),
    })) ?? []
  )
}
