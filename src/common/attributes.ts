import type { Rune } from '#gen/proto'
import { GData } from '../core/GData'
import type { MyEquipData } from '../net/MsgStructAdapter'
import {
  addAttributes,
  type MyAttrData,
  runeAttributes,
  sumAttributes,
  UnitAttrType,
  wingAttributes,
} from '../tables'

type Attrs = readonly MyAttrData[]

export const getAttrValue = (attrs: Attrs, id: number) => attrs.find(attr => attr.id === id)

export const hasAttrValue = (attrs: Attrs, id: number) => !!getAttrValue(attrs, id)

/** Attributes have no maximum. */
export const attrValueIsMax = (_value: number, _other: number) => false

export function mergeEquipAttr({ value }: MyAttrData, destination?: MyAttrData | null, factor = 1) {
  if (destination) destination.value += value * factor
}

export const mergeEquipAttrs = addAttributes

/** Adds the missing attributes of a unit with the value 0. */
export function attrSupply(attrs: Attrs) {
  const ids = Array.from({ length: UnitAttrType.MUDDY }, (_, index) => index + 1)
  const none = ids.filter(id => id !== UnitAttrType.AP).map(id => ({ id, value: 0 }))
  return sumAttributes(none, attrs)
}

/** All attributes of a piece, without those of a clone. */
export const getEquipAttrsAll = ({ random_attr, fixed_attr }: MyEquipData) =>
  sumAttributes(random_attr, fixed_attr)

export const getWingAttrsAll = wingAttributes

export const getFuShiAttrs = (rune: Rune | null | undefined) =>
  rune ? runeAttributes(rune.id, rune.level) : []

/** A rune's skill grows at some of its levels. */
export function getFuShiSkill({ id, level }: Rune) {
  const { sRuneDataPool, sRuneLevelDataPool, sSpellDataPool } = GData.aaa
  const { quality, skill } = sRuneDataPool.getLine(id)!
  return sSpellDataPool.getLine(skill + (sRuneLevelDataPool.getLine(`${quality}_${level}`)?.skill_level ?? 0))
}

/** Battle power of a list of attributes. */
export function calcAttrScore(attrs: Attrs): number {
  const { sBasicAttributeDataPool } = GData.aaa
  const hundredths = attrs.map(({ id, value }) => value * (sBasicAttributeDataPool.getLine(id)?.score ?? 0))
  return Math.floor(hundredths.reduce((total, score) => total + score, 0) / 100)
}
