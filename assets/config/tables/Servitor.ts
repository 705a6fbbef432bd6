import { ladder, pack } from '../goods'

/** Hearts that a released servitor leaves behind: the same again as fodder. */
export const hearts = [1, 2, 3, 5, 8, 12, 18, 25]

/** One row a quality. From 6 on they are the finds that one asks twice before sending away. */
export default ladder(hearts.length, quality => ({
  quality,
  rank: Math.min(8, quality + 1),
  talent: 1 + Math.floor((quality - 1) / 2),
  attributes: [
    [1, 60 * quality],
    [2, 12 * quality],
    [3, 6 * quality],
    [4, 2 * quality],
  ],
  release_items: pack({ servitorHeart: hearts[quality - 1] }),
}))
