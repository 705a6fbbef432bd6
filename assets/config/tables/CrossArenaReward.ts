import { arenaRewards } from '../ranks'

/** The champion of all servers gets a title. */
export default arenaRewards(
  { diamond: 150, starSand: 100, gemShard: 20 },
  { diamond: 1000, summons: 10, gemEssence: 30, dragonPiece: 20, moonPiece: 20 },
  [
    [[5, 24, 1], [6, 104, 1], [7, 206, 1]],
    [[6, 104, 1], [7, 206, 1]],
    [[6, 104, 1], [7, 206, 1]],
    [[7, 206, 1]],
  ],
)
