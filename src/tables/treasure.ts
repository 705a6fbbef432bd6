import { sumAttributes } from './attributes'
import type { MyAttrData } from './cells'
import { configNumber } from './config'
import { StaticDataManager } from './StaticDataManager'

const tables = StaticDataManager.instance

interface Artifact {
  tid: number
  flawless: number
}

/** Attributes of the artifacts in the house, scaled by their flawlessness. The sums are rounded down. */
export function artifactAttributes(artifacts: readonly Artifact[]): MyAttrData[] {
  const shares = artifacts.flatMap(({ tid, flawless }) =>
    (tables.sTreasureDataPool.getLine(tid)?.max_attr ?? []).map(({ id, value }) => ({
      id,
      value: value * flawless,
    })),
  )
  return sumAttributes(shares).map(({ id, value }) => ({
    id,
    value: Math.floor(value / configNumber('flawless')),
  }))
}

/** Attributes of the active sets in the handbook. */
export const handbookAttributes = (sets: readonly number[]) =>
  sumAttributes(...sets.map(id => tables.sTreasureHandbookDataPool.getLine(id)?.treasure_attr))

/** The row of a hunting tool (1 to 4) at a rank. */
export const toolRankRow = (tool: number, rank: number) =>
  tables.sTreasureToolDataPool.getLines().find(row => row.tool_id === tool && row.rank === rank)

export const toolLevelRow = (tool: number, rank: number, level: number) =>
  tables.sTreasureToolLevelDataPool.getLine(`${tool}_${rank}_${level}`)

/** Hunting attributes of a tool at a level, including those from reforging. */
export const toolAttributes = (
  tool: number,
  rank: number,
  level: number,
  reforged: readonly MyAttrData[] = [],
) => sumAttributes(toolRankRow(tool, rank)?.tattr, toolLevelRow(tool, rank, level)?.tattr_level, reforged)
