import { sumAttributes } from './attributes'
import type { MyAttrData } from './cells'
import { configNumber } from './config'
import { StaticDataManager } from './StaticDataManager'

const tables = StaticDataManager.instance

interface Artifact {
  tid: number
  flawless: number
}

/** What the hero has of the artifacts in his house: of each as much as it is flawless, in whole points altogether. */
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

/** What the hero has of the active sets of the handbook. */
export const handbookAttributes = (sets: readonly number[]) =>
  sumAttributes(...sets.map(id => tables.sTreasureHandbookDataPool.getLine(id)?.treasure_attr))

/** The row of a hunting tool, 1 to 4, in a rank. */
export const toolRankRow = (tool: number, rank: number) =>
  tables.sTreasureToolDataPool.getLines().find(row => row.tool_id === tool && row.rank === rank)

export const toolLevelRow = (tool: number, rank: number, level: number) =>
  tables.sTreasureToolLevelDataPool.getLine(`${tool}_${rank}_${level}`)

/** What a tool does for the hunt at a level, with what reforging has added. */
export const toolAttributes = (
  tool: number,
  rank: number,
  level: number,
  reforged: readonly MyAttrData[] = [],
) => sumAttributes(toolRankRow(tool, rank)?.tattr, toolLevelRow(tool, rank, level)?.tattr_level, reforged)
