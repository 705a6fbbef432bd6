import type { Attr, Fairy, ItemGain } from '#gen/proto'
import { sumAttributes, timesAttributes } from './attributes'
import type { MyAttrData, MyItemData } from './cells'
import { configNumber } from './config'
import { ItemClazz } from './ids'
import { type Row, StaticDataManager } from './StaticDataManager'
import { bonusOfVip } from './vip'

/** How many fairies can be owned before no egg hatches any more. */
export const fairiesMost = 30
/** The highest egg level still taken for plain. */
export const plainEggs = 2

/** From this quality on nobody parts with a fairy unasked. */
const fineFairies = 5

type Growth = Pick<Fairy, 'level' | 'rank'>

const levelsOfRank = 25
export const levelsOfGrade = 5

/** The next step is a rank-up. */
export const isRankDue = ({ level, rank }: Growth) =>
  level % levelsOfRank === 1 && Math.floor(level / levelsOfRank) === rank

/** What players read as its level. The first level after a rank still counts as before until that rank is reached. */
export const fairyGrade = (fairy: Growth) =>
  Math.floor((fairy.level - 1) / levelsOfGrade) + (isRankDue(fairy) ? 0 : 1)

/** Lit cells of the way to the next grade. */
export const stepsOfGrade = (fairy: Growth) =>
  isRankDue(fairy) ? levelsOfGrade : (fairy.level - 1) % levelsOfGrade

/** All that a fairy gives, in the order of its table row; its ranks bring `rank_attr`. */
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

/** What its ranks give: each after the first half of what the kind begins with. */
export const fairyRankAttributes = ({ attr }: Row<'Fairy'>, rank: number): MyAttrData[] =>
  rank > 1 ? attr.map(({ id, value }) => ({ id, value: Math.floor((value * (rank - 1)) / 2) })) : []

/** What the next step adds: a level, or the rank that is due. */
export function fairyGains(kind: Row<'Fairy'>, { level, rank }: Growth): MyAttrData[] {
  if (level >= kind.max_level) return []
  if (!isRankDue({ level, rank })) return kind.attr_level
  return sumAttributes(
    fairyRankAttributes(kind, rank + 1),
    timesAttributes(fairyRankAttributes(kind, rank), -1),
  )
}

/** Hundredths of a scale that these earn in an hour. */
export const fairyWages = (kinds: readonly Row<'Fairy'>[], vip: number) =>
  kinds.reduce((sum, { dispatch }) => sum + dispatch, 0) * (100 + bonusOfVip(vip, 'fairyWages'))

/** What comes back when a fairy is released, or taken for a rank-up: a share of all that was spent on it, and more. */
export function fairyReturns({ release_items }: Row<'Fairy'>, refund: readonly ItemGain[]): MyItemData[] {
  const share = configNumber('fairyReleaseShare')
  const spent = refund.map(({ clazz, id, num }) => ({
    itemclazz: clazz,
    itemid: id,
    count: Math.floor((num * share) / 10_000),
  }))
  return [...spent, ...release_items].filter(({ count }) => count > 0)
}

/** Trained or rare: the player is asked before he loses her. */
export const isDearFairy = ({ quality }: Row<'Fairy'>, { level }: Pick<Fairy, 'level'>) =>
  level > 1 || quality >= fineFairies

/** How much of a counted item is in that. */
export const fairyWorth = (row: Row<'Fairy'>, refund: readonly ItemGain[], item: number) =>
  fairyReturns(row, refund)
    .filter(({ itemclazz, itemid }) => itemclazz === ItemClazz.PROB && itemid === item)
    .reduce((sum, { count }) => sum + count, 0)

/** How often eggs can still be refreshed today. */
export const refreshesLeft = ({ refresh_times }: Row<'FairyRefresh'>, used: number) =>
  Math.max(0, refresh_times.at(-1)! - used)

/** The price rises after each number of refreshes that the row names. */
export function refreshCost({ refresh_times, cost }: Row<'FairyRefresh'>, used: number): MyItemData {
  const step = refresh_times.findIndex(times => used < times)
  return cost.at(step)!
}

/** What fairies bring from the garden in an hour, each by her kind and her rank. */
export function gardenYield(fairies: readonly [kind: Row<'Fairy'>, growth: Pick<Fairy, 'rank'>][]): number {
  const { sFairyRankDataPool, sFairyDevelopConsumeDataPool } = StaticDataManager.instance
  const byQuality = new Map(sFairyRankDataPool.getLines().map(row => [row.quality, row.garden_add]))
  return fairies.reduce((sum, [{ quality }, { rank }]) => {
    const share = (sFairyDevelopConsumeDataPool.getLine(rank)?.garden_output ?? 1) / 10_000
    return sum + (byQuality.get(quality) ?? 0) * share
  }, 0)
}

/** What a quick gathering brings at once, of so much in an hour. */
export const quickYield = (hourly: number) =>
  Math.floor((hourly * StaticDataManager.instance.sGardenDataPool.getLine(1)!.collect_time) / 3600)
