import { finds } from '../finds'
import { pack } from '../goods'

/** Amounts of attributes that are worth about the same. */
const unit: Record<number, number> = { 1: 600, 2: 80, 3: 60 }
const percent = 60

/** Flat attribute beside a percentage, which alone would do little for a new hero and his power. */
const beside: Record<number, number> = { 6: 1, 7: 1, 8: 2, 9: 2, 22: 1, 23: 2, 24: 1, 25: 2 }

/** At full flawlessness; finds rarely have more than half of it. A higher quality always adds more power. */
function attributes(attribute: number, quality: number) {
  const growth = quality ** 1.6
  const flat = beside[attribute]
  if (flat) return [[flat, Math.round(0.85 * unit[flat]! * growth)], [attribute, Math.round(percent * growth)]]
  return attribute ? [[attribute, Math.round(unit[attribute]! * growth)]] : []
}

export default Object.fromEntries(
  finds.map(({ id, name, icon, quality, kind, attribute }) => [
    id,
    {
      name,
      icon,
      quality,
      treasure_type: kind,
      max_attr: attributes(attribute, quality),
      price: pack({ silver: 25 * 2 ** quality }),
    },
  ]),
)
