import { pack } from '../goods'
import { hearts } from './Servitor'

/**
 * Price of each rank in hearts: as many as two servitors of the same quality return, and two more for each further
 * rank. The price of the highest rank is never paid, but the client releases a servitor without a row here without
 * asking the player.
 */
export default Object.fromEntries(
  hearts.flatMap((worth, index) =>
    Array.from({ length: Math.min(8, index + 2) }, (_, place) => [
      `${index + 1}_${place + 1}`,
      { cost: pack({ servitorHeart: worth * 2 * (place + 1) }) },
    ]),
  ),
)
