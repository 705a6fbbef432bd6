import type { TreasureStaff } from '#gen/proto'
import { mergeEquipAttrs } from '../../common/attributes'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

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

/** What a tool gives at a level, and what reforging has added to that. */
export function attributesAt(
  tool: number,
  rank: number,
  level: number,
  reforged: TreasureStaff['attrs'] = [],
) {
  const sum: MyAttrData[] = []
  mergeEquipAttrs(pool().getToolCfgByTypeIdAndRank(tool, rank)?.tattr ?? [], sum)
  mergeEquipAttrs(pool().getToolLevelCfg(tool, rank, level)?.tattr_level ?? [], sum)
  mergeEquipAttrs(
    reforged.map(({ idx, val }) => ({ id: idx, value: val })),
    sum,
  )
  return sum.filter(({ id }) => id <= lastRaised)
}
