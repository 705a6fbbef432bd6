import { CommonFunction } from '../../common/CommonFunction'
import type { Label, Picture } from '../../engine/ui'
import type { DrawItem } from '../../tables'

const lastBar = 8

export const chanceBar = (name: string, quality: number) =>
  `ui://MoFaZhen/img_${name}${Math.min(quality, lastBar)}`

/** Shows a quality with its chance, which the table has in hundredths of a percent. */
export function showChance(
  { img_0, lbl_name, lbl_percur }: { img_0: Picture; lbl_name: Label; lbl_percur: Label },
  { id, prob }: DrawItem,
) {
  img_0.url = chanceBar('changtiao', id)
  lbl_name.text = CommonFunction.getQualityName(id)
  lbl_percur.setVar('value', prob / 100).flushVars()
}
