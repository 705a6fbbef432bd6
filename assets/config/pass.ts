import type { Pack } from './goods'

/**
 * The battle pass: 300 points per level, starting at level 1. The last level takes all tasks of the season, until its
 * last week.
 */
export const passLevels = 50
export const passPoints = (level: number) => 300 * (level - 1)
export const passGift = (level: number) => 2020 + level

/** The pack of this level costs an ad, and returns each day. */
export const adLevel = 3
export const [passAd, passAdsADay] = [4101, 2]

/** Rewards of the levels in turn: free, and for players who have bought the pass. */
const cycle: [free: Pack, paid: Pack][] = [
  [{ starSand: 30 }, { diamond: 60, starSand: 150 }],
  [{ gold: 10000 }, { diamond: 60, hourglass: 10 }],
  [{ hourglass: 5 }, { diamond: 60, honeyCake: 10 }],
  [{ fairyStone: 40 }, { diamond: 60, phoenixFeather: 15 }],
  [{ diamond: 50 }, { diamond: 200, summons: 2 }],
]

/** Every tenth level has a special reward. */
export function passReward(level: number): [free: Pack, paid: Pack] {
  if (level % 10 === 0) return [{ summons: 1 }, { diamond: 500, summons: 5 }]
  return cycle[(level - 1) % cycle.length]!
}
