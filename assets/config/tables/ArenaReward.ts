import { one } from '../goods'
import { arenaRewards } from '../ranks'

/** The best three of a week get the titles of the arena. */
export default arenaRewards(
  { diamond: 100, gold: 20000, arenaTicket: 3, emberPiece: 8, dewPiece: 8 },
  { diamond: 600, gold: 150000, summons: 5, thunderPiece: 20, galePiece: 20 },
  [
    one({ title: 21, fashion: 102, frame: 205 }),
    one({ title: 22, fashion: 102, frame: 205 }),
    one({ title: 23, fashion: 102, frame: 205 }),
    one({ frame: 205 }),
  ],
)
