import { one } from '../goods'
import { arenaRewards } from '../ranks'

/** The weekly winner gets a title. */
export default arenaRewards(
  { diamond: 150, starSand: 100, gemShard: 20 },
  { diamond: 1000, summons: 10, gemEssence: 30, dragonPiece: 20, moonPiece: 20 },
  [
    one({ title: 24, fashion: 104, frame: 206 }),
    one({ fashion: 104, frame: 206 }),
    one({ fashion: 104, frame: 206 }),
    one({ frame: 206 }),
  ],
)
