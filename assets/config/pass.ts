import type { Pack } from './goods'

/**
 * The battle pass: 300 points a level, the first is there from the start. The last one takes all tasks of the season,
 * and these its last week.
 */
export const passLevels = 50
export const passPoints = (level: number) => 300 * (level - 1)
export const passGift = (level: number) => 2020 + level

/** The pack of this level comes for an ad, anew each day. */
export const adLevel = 3
export const [passAd, passAdsADay] = [4101, 2]

/** What the levels give in turn: free, then the two of those who bought the pass. */
const cycle: [free: Pack, paid: Pack][] = [
  [{ starSand: 30 }, { diamond: 60, starSand: 150 }],
  [{ gold: 10000 }, { diamond: 60, hourglass: 10 }],
  [{ hourglass: 5 }, { diamond: 60, honeyCake: 10 }],
  [{ fairyStone: 40 }, { diamond: 60, phoenixFeather: 15 }],
  [{ diamond: 50 }, { diamond: 200, summons: 2 }],
]

/** Every tenth level is a feast. */
export function passReward(level: number): [free: Pack, paid: Pack] {
  if (level % 10 === 0) return [{ summons: 1 }, { diamond: 500, summons: 5 }]
  return cycle[(level - 1) % cycle.length]!
}
