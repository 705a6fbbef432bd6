import type { Servitor } from '#gen/proto'
import { sumAttributes } from './attributes'
import type { MyAttrData } from './cells'
import { UnitAttrType } from './ids'
import { StaticDataManager } from './StaticDataManager'

const tables = StaticDataManager.instance

type Grown = Pick<Servitor, 'conf_id' | 'level' | 'rank' | 'talents' | 'sp_id' | 'share_info'>

/** The order of the stats in a servitor's `attr`. */
export const servitorStatIds = [UnitAttrType.HP, UnitAttrType.ATK, UnitAttrType.DEF, UnitAttrType.SPEED]
const rare = 2

/** Raises a value by a share in ten-thousandths. */
const raised = (value: number, share: number) => (value * (10000 + share)) / 10000

const sumOf = (values: readonly MyAttrData[], wanted: number) =>
  values.reduce((sum, { id, value }) => (id === wanted ? sum + value : sum), 0)

/** Sorts talents for display, rare ones first. */
export function sortedTalents(talents: readonly number[]) {
  const isRare = (id: number) => tables.sServitorTalentDataPool.getLine(id)?.rare === rare
  return [...talents].sort((a, b) => Number(isRare(b)) - Number(isRare(a)))
}

/** Number of talents that only this kind of servitor has. */
export const exclusiveTalents = ({ sp_id }: Pick<Servitor, 'sp_id'>) =>
  tables.sExclusiveServitorDataPool.getLine(sp_id)?.talent.length ?? 0

/** The effective talents of a servitor. A borrowed one may have more than its rank allows here. */
export function talentsOf(servitor: Grown) {
  const { conf_id, rank, talents, share_info } = servitor
  const places = tables.sServitorDataPool.getLine(conf_id)!.talent + exclusiveTalents(servitor) + rank - 1
  const working = share_info ? sortedTalents(talents).slice(0, places) : talents
  return working.flatMap(id => tables.sServitorTalentDataPool.getLine(id) ?? [])
}

/**
 * The stats of a servitor: 10 % more for each level after the first, then the bonus of its rank, then that of its
 * talents.
 */
export function servitorStats(servitor: Grown): MyAttrData[] {
  const { attributes } = tables.sServitorDataPool.getLine(servitor.conf_id)!
  const ofRank = tables.sServitorRankDataPool.getLine(servitor.rank)?.attr_rank[0] ?? 0
  const own = sumAttributes(...talentsOf(servitor).map(talent => talent.own))
  return servitorStatIds.map(id => {
    const grown = raised(sumOf(attributes, id), 1000 * (servitor.level - 1))
    return { id, value: Math.floor(raised(raised(grown, ofRank), sumOf(own, id))) }
  })
}
