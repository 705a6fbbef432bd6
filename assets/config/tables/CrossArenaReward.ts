import { numbered } from '../goods'
import { rankBands } from '../ranks'

const rows = (reward_type: number, bands: ReturnType<typeof rankBands>) =>
  bands.map(band => ({ reward_type, ...band }))

/** Every night, and every week with a title for the champion of all servers. */
export default numbered([
  ...rows(1, rankBands({ diamond: 150, starSand: 100, gemShard: 20 })),
  ...rows(
    2,
    rankBands({ diamond: 1000, summons: 10, gemEssence: 30, dragonPiece: 20, moonPiece: 20 }, [
      [[5, 24, 1], [6, 104, 1], [7, 206, 1]],
      [[6, 104, 1], [7, 206, 1]],
      [[6, 104, 1], [7, 206, 1]],
      [[7, 206, 1]],
    ]),
  ),
])
