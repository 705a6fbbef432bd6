import { GData } from '../core/GData'
import { configNumber, type MyAttrData } from '../tables'

const isPercent = ({ id }: MyAttrData) => !!GData.aaa.sBasicAttributeDataPool.getLine(id)?.show_type

/** Converts hundredths of a percent into percent, rounding half up. */
function percent(hundredths: number, decimals: number) {
  const scale = 10 ** decimals
  return Math.round((hundredths * scale) / 100) / scale
}

/** Formats 1250 as 12.5% or 1250, depending on the attribute. */
export function fromatAttrValue(attr: MyAttrData, decimals = 2, factor = 1): string {
  const value = Math.floor(attr.value) * factor
  return isPercent(attr) ? `${percent(value, decimals)}%` : String(value)
}

/** The same with a fixed number of decimals: 12.50%. */
export function fromatAttrValueWithZero(attr: MyAttrData, decimals = 2, factor = 1): string {
  const value = Math.floor(attr.value) * factor
  return isPercent(attr) ? `${percent(value, decimals).toFixed(decimals)}%` : String(value)
}

/** Treasure attributes have a scale of their own. `factor` is the share of the full value. */
export function fromatTreasureAttrValue(attr: MyAttrData, decimals = 2, factor = 1): string {
  const full = configNumber('flawless') / 10_000
  const value = (Math.floor(attr.value) / full) * factor
  // Without `toFixed`, 100 × 0.57 would become 56.
  const whole = (number: number) => Math.floor(Number(number.toFixed(6)))
  if (!isPercent(attr)) return String(whole(value))
  return `${whole((value * 10 ** decimals) / 100) / 10 ** decimals}%`
}
