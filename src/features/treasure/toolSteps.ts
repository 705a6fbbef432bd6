import type { TreasureStaff } from '#gen/proto'
import { GData } from '../../core/GData'

/** Attributes behind this one are not raised step by step. */
const lastRaised = 5

/** How far a tool is on its way, as the pages of its tabs. */
export enum ToolPage {
  /** Its rank has higher levels. */
  RISING,
  /** It has the highest level of its rank. */
  RANK_DONE,
  /** There is no rank behind it. */
  HIGHEST,
}

const pool = () => GData.myTreasureDataPool

export function toolPage({ staff_id, rank, level }: TreasureStaff): ToolPage {
  if (!pool().getToolLevelCfg(staff_id, rank + 1, 1)) return ToolPage.HIGHEST
  return pool().getToolLevelCfg(staff_id, rank, level + 1) ? ToolPage.RISING : ToolPage.RANK_DONE
}

/** Of what a tool gives at a level, what steps raise. */
export function raisedAt(tool: number, rank: number, level: number, reforged: TreasureStaff['attrs'] = []) {
  return pool()
    .attributesAt(tool, rank, level, reforged)
    .filter(({ id }) => id <= lastRaised)
}
