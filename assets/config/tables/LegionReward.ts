import { numbered, type Pack, pack } from '../goods'

/** Daily score of the whole legion that opens each chest. */
const chests: [score: number, contents: Pack][] = [
  [500, { gold: 5000, starSand: 10 }],
  [1500, { gold: 10000, arenaTicket: 1, vinePiece: 2 }],
  [3000, { starSand: 30, hourglass: 5 }],
  [4500, { diamond: 30, fairyStone: 50, cloudPiece: 2 }],
  [6500, { diamond: 50, summons: 1 }],
]

export default numbered(chests.map(([reward_exp, contents]) => ({ reward_exp, reward: pack(contents) })))
