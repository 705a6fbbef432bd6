import { numbered } from '../goods'
import { rankBands } from '../ranks'

const personal = rankBands({ dragonScale: 60, phoenixFeather: 20, dragonPiece: 10, feast: 4, diamond: 100 }, [
  [[5, 31, 1], [7, 204, 1]],
  [[7, 204, 1]],
  [[7, 204, 1]],
])
const legion = rankBands({ dragonScale: 40, diamond: 80, gold: 50000 })
const master = rankBands({ diamond: 200, summons: 2 })

export default numbered(
  personal.map(({ upper, lower, reward }, index) => ({
    upper,
    lower,
    personal_reward: reward,
    legion_reward: legion[index]!.reward,
    master_reward: master[index]!.reward,
  })),
)
