import { lastRank } from '../../src/tables/ranks'
import { numbered, type Pack, pack } from './goods'
import type { Items } from './quests'

/** The best rank of each band, and its share of the reward for rank 1. */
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

/** Rewards for all ranks: fewer items with each band, and special items for the first bands. */
export const rankBands = (first: Pack, special: Items[] = []) =>
  bands.map(([upper, share], index) => ({
    upper,
    lower: (bands[index + 1]?.[0] ?? lastRank + 1) - 1,
    reward: [...(special[index] ?? []), ...shareOf(first, share)],
  }))

/** Nightly and weekly rewards of an arena. The weekly ones add something special for the first bands. */
export const arenaRewards = (nightly: Pack, weekly: Pack, special: Items[]) =>
  numbered([
    ...rankBands(nightly).map(band => ({ reward_type: 1, ...band })),
    ...rankBands(weekly, special).map(band => ({ reward_type: 2, ...band })),
  ])
