/*
 * Merges three reward ladders, for `personal`, `legion` and `master`, into one row per band of
 * ranks. They are joined by index, which works because `rankBands` cuts each ladder into the same
 * bands.
 */
import { numbered, one } from '../goods'
import { rankBands } from '../ranks'

const personal = rankBands({ dragonScale: 30, phoenixFeather: 10, dragonPiece: 4, diamond: 60 }, [
  one({ title: 31, frame: 204 }),
  one({ frame: 204 }),
  one({ frame: 204 }),
])
const legion = rankBands({ dragonScale: 15, diamond: 30, gold: 20000 })
/**
 * Rank 1 gives 60 diamonds, and the last band, with a share of 0.15, gives 9.
 */
const master = rankBands({ diamond: 60 })

export default numbered(
  personal.map(({ upper, lower, reward }, index) => ({
    upper,
    lower,
    personal_reward: reward,
    legion_reward: legion[index]!.reward,
    master_reward: master[index]!.reward,
  })),
)
