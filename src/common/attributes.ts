import type { RespWing, Rune } from '#gen/proto'
import { GData } from '../core/GData'
import type { MyEquipData } from '../net/MsgStructAdapter'
import type { MyAttrData } from '../tables'
import { UnitAttrType } from './CommonConst'

type Attrs = readonly MyAttrData[]

export const getAttrValue = (attrs: Attrs, id: number) => attrs.find(attr => attr.id === id)

export const hasAttrValue = (attrs: Attrs, id: number) => !!getAttrValue(attrs, id)

/** Attributes grow without limit. */
export const attrValueIsMax = (_value: number, _other: number) => false

export function mergeEquipAttr({ value }: MyAttrData, destination?: MyAttrData | null, factor = 1) {
  if (destination) destination.value += value * factor
}

/** Adds to a list, in place: an attribute that it has grows, another one comes behind. Rows of tables need a copy. */
export function mergeEquipAttrs(source: Attrs, destination: MyAttrData[], factor = 1) {
  for (const attr of source) {
    const held = getAttrValue(destination, attr.id)
    if (held) mergeEquipAttr(attr, held, factor)
    else destination.push({ id: attr.id, value: attr.value * factor })
  }
}

function sum(...lists: (Attrs | undefined)[]): MyAttrData[] {
  const total: MyAttrData[] = []
  for (const list of lists) mergeEquipAttrs(list ?? [], total)
  return total
}

const times = (attrs: Attrs, factor: number) => attrs.map(({ id, value }) => ({ id, value: value * factor }))

/** What every unit has, 0 where the list has nothing. */
export function attrSupply(attrs: Attrs) {
  const ids = Array.from({ length: UnitAttrType.MUDDY }, (_, index) => index + 1)
  const none = ids.filter(id => id !== UnitAttrType.AP).map(id => ({ id, value: 0 }))
  return sum(none, attrs)
}

/** All that a piece gives; what a clone takes over is not part of it. */
export const getEquipAttrsAll = ({ random_attr, fixed_attr }: MyEquipData) => sum(random_attr, fixed_attr)

/** All that the wing gives: its level, rank, enchantments and skin. */
export function getWingAttrsAll({ level, inject, skin }: RespWing) {
  const { sWingsDataPool, sWingsRankDataPool, sWingsFuLingDataPool, sWingsSkinDataPool } = GData.aaa
  const wing = sWingsDataPool.getLine(level)
  if (!wing) return []
  const enchantments = inject.map(
    (grade, index) => sWingsFuLingDataPool.getLine(`${index + 1}_${grade}`)?.attr,
  )
  const look = sWingsSkinDataPool.getLine(skin)
  return sum(
    wing.attr,
    sWingsRankDataPool.getLine(wing.rank)?.attr_rank,
    ...enchantments,
    look?.attr,
    times(look?.attr_rank ?? [], wing.rank),
  )
}

export function getFuShiAttrs(rune: Rune | null | undefined) {
  const row = rune && GData.aaa.sRuneDataPool.getLine(rune.id)
  return row ? sum(row.attr, times(row.attr_level, rune.level)) : []
}

/** What a list is worth. */
export function calcAttrScore(attrs: Attrs): number {
  const { sBasicAttributeDataPool } = GData.aaa
  const hundredths = attrs.map(({ id, value }) => value * (sBasicAttributeDataPool.getLine(id)?.score ?? 0))
  return Math.floor(hundredths.reduce((total, score) => total + score, 0) / 100)
}
