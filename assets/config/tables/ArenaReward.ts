import { numbered } from '../goods'
import { rankBands } from '../ranks'

const rows = (reward_type: number, bands: ReturnType<typeof rankBands>) =>
  bands.map(band => ({ reward_type, ...band }))

/** Every night, and with the titles of the arena every week. */
export default numbered([
  ...rows(1, rankBands({ diamond: 100, gold: 20000, arenaTicket: 3, emberPiece: 8, dewPiece: 8 })),
  ...rows(
    2,
    rankBands({ diamond: 600, gold: 150000, summons: 5, thunderPiece: 20, galePiece: 20 }, [
      [[5, 21, 1], [6, 102, 1], [7, 205, 1]],
      [[5, 22, 1], [6, 102, 1], [7, 205, 1]],
      [[5, 23, 1], [6, 102, 1], [7, 205, 1]],
      [[7, 205, 1]],
    ]),
  ),
])
