import { pack } from '../goods'
import { hearts } from './Servitor'

/**
 * Hearts, or as many servitors of the same quality as give them: two at first, two more each rank. The row of the
 * highest rank is never paid: it is there because a servitor with a row is let go only after a question.
 */
export default Object.fromEntries(
  hearts.flatMap((worth, index) =>
    Array.from({ length: Math.min(8, index + 2) }, (_, place) => [
      `${index + 1}_${place + 1}`,
      { cost: pack({ servitorHeart: worth * 2 * (place + 1) }) },
    ]),
  ),
)
