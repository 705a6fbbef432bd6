import { numbered } from '../goods'
import { rankBands } from '../ranks'

export default numbered(
  rankBands({ endlessBreath: 1000, diamond: 500, phoenixFeather: 40 }, [
    [[5, 32, 1], [7, 207, 1]],
    [[7, 207, 1]],
    [[7, 207, 1]],
  ]),
)
