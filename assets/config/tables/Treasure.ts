import { finds } from '../finds'
import { pack } from '../goods'

/** Points of an attribute that are worth about the same. */
const unit: Record<number, number> = { 1: 600, 2: 80, 3: 60, 4: 30 }
const percent = 60

/** At full flawlessness. Found ones are rarely better than half of it. */
export default Object.fromEntries(
  finds.map(({ id, name, icon, quality, kind, attribute }) => {
    const value = Math.round((unit[attribute] ?? percent) * quality ** 1.6)
    return [
      id,
      {
        name,
        icon,
        quality,
        treasure_type: kind,
        max_attr: attribute ? [[attribute, value]] : [],
        price: pack({ silver: 25 * 2 ** quality }),
      },
    ]
  }),
)
