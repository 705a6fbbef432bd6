import type { TreasureStaff } from '#gen/proto'
import { GData } from '../../core/GData'

/** Highest id of the attributes that levels and ranks raise. */
const lastRaised = 5

/** The state of a tool, which is also the page of its tabs. */
export enum ToolPage {
  /** Its rank has higher levels. */
  RISING,
  /** It has the highest level of its rank. */
  RANK_DONE,
  /** It has the highest rank. */
  HIGHEST,
}

const pool = () => GData.myTreasureDataPool

export function toolPage({ staff_id, rank, level }: TreasureStaff): ToolPage {
  if (!pool().getToolLevelCfg(staff_id, rank + 1, 1)) return ToolPage.HIGHEST
  return pool().getToolLevelCfg(staff_id, rank, level + 1) ? ToolPage.RISING : ToolPage.RANK_DONE
}

/** The attributes of a tool that levels and ranks raise. */
export function raisedAt(tool: number, rank: number, level: number, reforged: TreasureStaff['attrs'] = []) {
  return pool()
    .attributesAt(tool, rank, level, reforged)
    .filter(({ id }) => id <= lastRaised)
}
