/*
 * Builds the tower's ranking rewards by rank band; the three extras share a frame, and the first
 * adds a title.
 */
import { numbered, one } from '../goods'
import { rankBands } from '../ranks'

export default numbered(
  rankBands({ endlessBreath: 1000, diamond: 500, phoenixFeather: 40 }, [
    one({ title: 32, frame: 207 }),
    one({ frame: 207 }),
    one({ frame: 207 }),
  ]),
)
