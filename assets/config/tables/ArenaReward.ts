import { arenaRewards } from '../ranks'

/** The first of a week get the titles of the arena. */
export default arenaRewards(
  { diamond: 100, gold: 20000, arenaTicket: 3, emberPiece: 8, dewPiece: 8 },
  { diamond: 600, gold: 150000, summons: 5, thunderPiece: 20, galePiece: 20 },
  [
    [[5, 21, 1], [6, 102, 1], [7, 205, 1]],
    [[5, 22, 1], [6, 102, 1], [7, 205, 1]],
    [[5, 23, 1], [6, 102, 1], [7, 205, 1]],
    [[7, 205, 1]],
  ],
)
