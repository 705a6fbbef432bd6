import { GemAddonCompUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { ExtraEffect, extraCount, type Row, type SetGems } from '../../tables'

/**
 * An effect of a drawing. `kind` is the colour of the cells that count, or 0 for all cells. If `isExtra`, it is a
 * `GemEffect` row.
 */
interface DrawingEffect {
  isExtra: boolean
  kind: number
  attribute: number
  value: number
}

export function effectsOf({ base_effect, extra_effect }: Row<'GemDrawing'>): DrawingEffect[] {
  const read =
    (isExtra: boolean) =>
    ([kind, attribute, value]: number[]) => ({
      isExtra,
      kind: kind!,
      attribute: attribute!,
      value: value!,
    })
  return [...base_effect.map(read(false)), ...extra_effect.map(read(true))]
}

/** An effect of a drawing: its value per cell or gem, and the total for the gems that are set. */
export class GemAddonComp extends GemAddonCompUI {
  setInfo({ isExtra, kind, attribute, value }: DrawingEffect, set?: SetGems) {
    const textOf = (value: number) => CommonFunction.fromatAttrValue({ id: attribute, value }, 1)
    const count = set ? (isExtra ? extraCount(kind, set) : set.cells[kind]!) : 0
    this.color.page = isExtra ? 0 : kind
    this.img_extra.visible = isExtra
    if (isExtra) this.img_extra.url = `ui://IconGem/${GData.aaa.sGemEffectDataPool.getLine(kind)!.icon}`
    this.lbl_attr
      .setVar('name', GData.aaa.sBasicAttributeDataPool.getLine(attribute)!.short_name)
      .setVar('value', textOf(value))
      .flushVars()
    this.lbl_when.visible = !count
    this.lbl_when.text = !isExtra ? '每格' : kind === ExtraEffect.board ? '铺满图纸时' : '每颗宝石'
    this.lbl_addon.visible = this.lbl_value.visible = count > 0
    this.lbl_addon.setVar('count', count).flushVars()
    this.lbl_value.setVar('value', textOf(value * count)).flushVars()
  }
}
