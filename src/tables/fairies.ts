import type { Attr, Fairy, ItemGain } from '#gen/proto'
import { sumAttributes, timesAttributes } from './attributes'
import type { MyAttrData, MyItemData } from './cells'
import { configNumber } from './config'
import { ItemClazz } from './ids'
import { type Row, StaticDataManager } from './StaticDataManager'
import { bonusOfVip } from './vip'

/** Maximum number of fairies. No egg hatches beyond it. */
export const fairiesMost = 30
/** Highest level of ordinary eggs. */
export const plainEggs = 2

/** From this quality on, the player is asked before a fairy is lost. */
const fineFairies = 5

type Growth = Pick<Fairy, 'level' | 'rank'>

const levelsOfRank = 25
export const levelsOfGrade = 5

/** Whether the next step is a rank-up. */
export const isRankDue = ({ level, rank }: Growth) =>
  level % levelsOfRank === 1 && Math.floor(level / levelsOfRank) === rank

/** The level that players see. The first level after a rank belongs to the previous grade until the rank-up is done. */
export const fairyGrade = (fairy: Growth) =>
  Math.floor((fairy.level - 1) / levelsOfGrade) + (isRankDue(fairy) ? 0 : 1)

/** Number of lit cells on the way to the next grade. */
export const stepsOfGrade = (fairy: Growth) =>
  isRankDue(fairy) ? levelsOfGrade : (fairy.level - 1) % levelsOfGrade

/** All attributes of a fairy in the order of its table row. Its ranks add `rank_attr`. */
export function fairyAttributes(
  { attr, attr_2, attr_level }: Row<'Fairy'>,
  { level, rank_attr }: { level: number; rank_attr: readonly Attr[] },
): MyAttrData[] {
  return sumAttributes(
    attr,
    attr_2,
    timesAttributes(attr_level, level - 1),
    rank_attr.map(({ idx, val }) => ({ id: idx, value: val })),
  )
}

/** Attributes of the ranks. Each rank after the first adds half of the base value. */
export const fairyRankAttributes = ({ attr }: Row<'Fairy'>, rank: number): MyAttrData[] =>
  rank > 1 ? attr.map(({ id, value }) => ({ id, value: Math.floor((value * (rank - 1)) / 2) })) : []

/** Attributes added by the next step: a level, or the rank-up that is due. */
export function fairyGains(kind: Row<'Fairy'>, { level, rank }: Growth): MyAttrData[] {
  if (level >= kind.max_level) return []
  if (!isRankDue({ level, rank })) return kind.attr_level
  return sumAttributes(
    fairyRankAttributes(kind, rank + 1),
    timesAttributes(fairyRankAttributes(kind, rank), -1),
  )
}

/** Hundredths of a scale that these fairies earn per hour. */
export const fairyWages = (kinds: readonly Row<'Fairy'>[], vip: number) =>
  kinds.reduce((sum, { dispatch }) => sum + dispatch, 0) * (100 + bonusOfVip(vip, 'fairyWages'))

/**
 * Items returned when a fairy is released or used in a rank-up: a share of everything spent on it, and a fixed part.
 */
export function fairyReturns({ release_items }: Row<'Fairy'>, refund: readonly ItemGain[]): MyItemData[] {
  const share = configNumber('fairyReleaseShare')
  const spent = refund.map(({ clazz, id, num }) => ({
    itemclazz: clazz,
    itemid: id,
    count: Math.floor((num * share) / 10_000),
  }))
  return [...spent, ...release_items].filter(({ count }) => count > 0)
}

/** Whether the fairy is trained or rare, so that the player is asked before he loses it. */
export const isDearFairy = ({ quality }: Row<'Fairy'>, { level }: Pick<Fairy, 'level'>) =>
  level > 1 || quality >= fineFairies

/** Count of one item among these returns. */
export const fairyWorth = (row: Row<'Fairy'>, refund: readonly ItemGain[], item: number) =>
  fairyReturns(row, refund)
    .filter(({ itemclazz, itemid }) => itemclazz === ItemClazz.PROB && itemid === item)
    .reduce((sum, { count }) => sum + count, 0)

/** Egg refreshes left today. */
export const refreshesLeft = ({ refresh_times }: Row<'FairyRefresh'>, used: number) =>
  Math.max(0, refresh_times.at(-1)! - used)

/** The price rises at each number of refreshes in the row. */
export function refreshCost({ refresh_times, cost }: Row<'FairyRefresh'>, used: number): MyItemData {
  const step = refresh_times.findIndex(times => used < times)
  return cost.at(step)!
}

/** Hourly yield of these fairies in the garden, by kind and rank. */
export function gardenYield(fairies: readonly [kind: Row<'Fairy'>, growth: Pick<Fairy, 'rank'>][]): number {
  const { sFairyRankDataPool, sFairyDevelopConsumeDataPool } = StaticDataManager.instance
  const byQuality = new Map(sFairyRankDataPool.getLines().map(row => [row.quality, row.garden_add]))
  return fairies.reduce((sum, [{ quality }, { rank }]) => {
    const share = (sFairyDevelopConsumeDataPool.getLine(rank)?.garden_output ?? 1) / 10_000
    return sum + (byQuality.get(quality) ?? 0) * share
  }, 0)
}

/** Yield of a quick gathering, by the hourly yield. */
export const quickYield = (hourly: number) =>
  Math.floor((hourly * StaticDataManager.instance.sGardenDataPool.getLine(1)!.collect_time) / 3600)
