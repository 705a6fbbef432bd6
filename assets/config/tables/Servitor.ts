import { ladder, pack } from '../goods'

/** Hearts that a released servitor returns, and that it is worth as material. */
export const hearts = [1, 2, 3, 5, 8, 12, 18, 25]

/** One row for each quality. From 6 on, the player is always asked before he releases a servitor. */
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
