import { lastRank } from '../../src/tables/ranks'
import { numbered, type Pack, pack } from './goods'
import type { Items } from './quests'

/** The best rank of each band, and what part of the first one's reward it gets. */
const bands: [upper: number, share: number][] = [
  [1, 1],
  [2, 0.8],
  [3, 0.7],
  [4, 0.55],
  [11, 0.45],
  [51, 0.35],
  [201, 0.25],
  [1001, 0.15],
]

function shareOf(contents: Pack, share: number) {
  const parts = Object.entries(contents).map(([name, count]) => [
    name,
    Math.max(1, Math.round(count * share)),
  ])
  return pack(Object.fromEntries(parts))
}

/** Rows for all ranks: a reward that shrinks, and something special for each of the first bands. */
export const rankBands = (first: Pack, special: Items[] = []) =>
  bands.map(([upper, share], index) => ({
    upper,
    lower: (bands[index + 1]?.[0] ?? lastRank + 1) - 1,
    reward: [...(special[index] ?? []), ...shareOf(first, share)],
  }))

/** What the ranks of an arena bring every night, and every week with something special for the first. */
export const arenaRewards = (nightly: Pack, weekly: Pack, special: Items[]) =>
  numbered([
    ...rankBands(nightly).map(band => ({ reward_type: 1, ...band })),
    ...rankBands(weekly, special).map(band => ({ reward_type: 2, ...band })),
  ])
