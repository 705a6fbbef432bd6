import { numbered, type Pack, pack } from '../goods'

/**
 * Rewards for ads. Each applies while the player has watched fewer ads in total than its number, the last one without a
 * limit. At most five ads count per day. The rewards are worth 20 to 60 diamonds.
 */
const steps: [ads: number, reward: Pack][] = [
  [3, { diamond: 10, starSand: 10 }],
  [8, { diamond: 8, hourglass: 3 }],
  [15, { diamond: 10, fairyBell: 2 }],
  [25, { diamond: 15, starSand: 20 }],
  [40, { diamond: 20, gemEssence: 1 }],
  [60, { diamond: 20, servitorHeart: 5 }],
  [85, { diamond: 25, honeyCake: 2 }],
  [-1, { diamond: 30, starSand: 30 }],
]

export default numbered(steps.map(([time, reward]) => ({ ad_id: 1, time, reward: pack(reward) })))
