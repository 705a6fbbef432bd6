import { pack } from '../goods'
import { hearts } from './Servitor'

/**
 * Hearts, or servitors of the same quality that return as many: two at first, two more for each rank. The price of the
 * highest rank is never paid, but a servitor without a row is released without a question.
 */
export default Object.fromEntries(
  hearts.flatMap((worth, index) =>
    Array.from({ length: Math.min(8, index + 2) }, (_, place) => [
      `${index + 1}_${place + 1}`,
      { cost: pack({ servitorHeart: worth * 2 * (place + 1) }) },
    ]),
  ),
)
