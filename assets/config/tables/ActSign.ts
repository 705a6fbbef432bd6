import { numbered, pack } from '../goods'

/** The seventh day brings a fairy. */
export default numbered([
  pack({ diamond: 100, starSand: 50 }),
  pack({ starCandy: 20, gold: 20000 }),
  [[10, 7, 1], ...pack({ starSand: 50 })],
  pack({ fairyBell: 15, fairyStone: 100 }),
  pack({ hourglass: 20, diamond: 100 }),
  pack({ summons: 5, honeyCake: 5 }),
  [[8, 13, 1], ...pack({ diamond: 300 })],
].map(reward => ({ reward })))
