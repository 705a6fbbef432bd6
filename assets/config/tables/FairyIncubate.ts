/*
 * Turns each kind of egg into a row with its price, the chances per quality for display, and the
 * chances per single fairy for hatching. Chances are matched to `fairyQualities` by position, and
 * those of each egg add up to 10000.
 */
import { fairyQualities, ofQuality } from '../fairies'
import { numbered, pack } from '../goods'

/** Kinds of eggs: the price in bells, and the chances of the fairy qualities in ten-thousandths. */
const eggs: [name: string, bells: number, chances: number[]][] = [
  ['碧湖蛋', 2, [7000, 2700, 300, 0, 0]],
  ['紫霞蛋', 4, [4000, 4800, 1100, 100, 0]],
  ['琥珀蛋', 6, [1000, 5000, 3400, 550, 50]],
  ['凤羽蛋', 10, [0, 3000, 5000, 1800, 200]],
  ['龙纹蛋', 15, [0, 0, 5000, 4000, 1000]],
]

export default numbered(
  eggs.map(([name, bells, chances], index) => {
    const found = fairyQualities.map((quality, place) => [quality, chances[place]!] as const)
    const shown = found.filter(([, chance]) => chance > 0)
    return {
      name,
      icon: index + 1,
      incubate: shown.flatMap(([quality, chance]) => {
        // Fairies of a quality share its chance equally: 300 among three would give 100 each.
        // Rounding can move the sum slightly away from 10000.
        const fairies = ofQuality(quality)
        return fairies.map(({ id }) => [id, Math.round(chance / fairies.length)])
      }),
      drop_show: shown,
      cost: pack({ fairyBell: bells }),
    }
  }),
)
