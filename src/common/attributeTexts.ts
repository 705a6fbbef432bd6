import { GData } from '../core/GData'
import { configNumber, type MyAttrData } from '../tables'

const isPercent = ({ id }: MyAttrData) => !!GData.aaa.sBasicAttributeDataPool.getLine(id)?.show_type

/** Hundredths of a percent as a number of percent, a half rounded up. */
function percent(hundredths: number, decimals: number) {
  const scale = 10 ** decimals
  return Math.round((hundredths * scale) / 100) / scale
}

/** 1250 reads 12.5% or 1250, as the attribute is shown. */
export function fromatAttrValue(attr: MyAttrData, decimals = 2, factor = 1): string {
  const value = Math.floor(attr.value) * factor
  return isPercent(attr) ? `${percent(value, decimals)}%` : String(value)
}

/** The same in a fixed width: 12.50%. */
export function fromatAttrValueWithZero(attr: MyAttrData, decimals = 2, factor = 1): string {
  const value = Math.floor(attr.value) * factor
  return isPercent(attr) ? `${percent(value, decimals).toFixed(decimals)}%` : String(value)
}

/** Attributes of treasures have a scale of their own. The factor is the share that a find has of the full value. */
export function fromatTreasureAttrValue(attr: MyAttrData, decimals = 2, factor = 1): string {
  const full = configNumber('flawless') / 10_000
  const value = (Math.floor(attr.value) / full) * factor
  // 100 times 0.57 must not become 56.
  const whole = (number: number) => Math.floor(Number(number.toFixed(6)))
  if (!isPercent(attr)) return String(whole(value))
  return `${whole((value * 10 ** decimals) / 100) / 10 ** decimals}%`
}
