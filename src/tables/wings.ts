import type { RespWing } from '#gen/proto'
import { sumAttributes, timesAttributes } from './attributes'
import { configNumber } from './config'
import { StaticDataManager } from './StaticDataManager'

const tables = StaticDataManager.instance

type Wing = Pick<RespWing, 'level' | 'exp' | 'skin' | 'inject'>

const rankOf = (level: number) => tables.sWingsDataPool.getLine(level)?.rank ?? 0

/** Whether a level is the last one of its rank. */
export const endsWingRank = (level: number) =>
  tables.sWingsRankDataPool.getLine(rankOf(level))?.level_max === level

/** Whether the next step is a rank-up. False at the highest level. */
export const isWingRankDue = ({ level, exp }: Pick<Wing, 'level' | 'exp'>) =>
  exp >= configNumber('wingExpDue') && endsWingRank(level) && !!tables.sWingsDataPool.getLine(level + 1)

/** Price of the next step; undefined at the highest level. */
export function wingStepCost(wing: Pick<Wing, 'level' | 'exp'>) {
  if (!tables.sWingsDataPool.getLine(wing.level + 1)) return
  return isWingRankDue(wing)
    ? tables.sWingsRankDataPool.getLine(rankOf(wing.level) + 1)?.cost_rank
    : tables.sWingsDataPool.getLine(wing.level)?.cost
}

/** The row of a slot (from 0) at an enchant level. */
export const enchantRow = (slot: number, level: number) =>
  tables.sWingsFuLingDataPool.getLine(`${slot + 1}_${level}`)

/** Attributes of a skin at a rank. */
export function skinAttributes(skin: number, rank: number) {
  const row = tables.sWingsSkinDataPool.getLine(skin)
  return sumAttributes(row?.attr, timesAttributes(row?.attr_rank ?? [], rank))
}

/** All attributes of the wings: level, rank, enchantments and skin. */
export function wingAttributes({ level, inject, skin }: Omit<Wing, 'exp'>) {
  const row = tables.sWingsDataPool.getLine(level)
  if (!row) return []
  return sumAttributes(
    row.attr,
    tables.sWingsRankDataPool.getLine(row.rank)?.attr_rank,
    ...inject.map((grade, slot) => enchantRow(slot, grade)?.attr),
    skinAttributes(skin, row.rank),
  )
}

/** Attributes added by the next level, and by the rank that begins with it. */
export const wingGains = (wing: Omit<Wing, 'exp'>) =>
  sumAttributes(wingAttributes({ ...wing, level: wing.level + 1 }), timesAttributes(wingAttributes(wing), -1))
