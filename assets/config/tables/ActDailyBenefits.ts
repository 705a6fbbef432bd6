import { numbered, type Pack, pack } from '../goods'

/** Ads watched in all, five a day at most, and what they are thanked with. The last gift is for those who go on. */
const steps: [ads: number, reward: Pack][] = [
  [3, { diamond: 30, starSand: 30 }],
  [8, { diamond: 50, hourglass: 10 }],
  [15, { diamond: 80, fairyBell: 10 }],
  [25, { diamond: 100, summons: 2 }],
  [40, { diamond: 150, gemEssence: 5 }],
  [60, { diamond: 200, servitorHeart: 10 }],
  [85, { diamond: 300, summons: 5 }],
  [-1, { diamond: 60, starSand: 60 }],
]

export default numbered(steps.map(([time, reward]) => ({ ad_id: 1, time, reward: pack(reward) })))
