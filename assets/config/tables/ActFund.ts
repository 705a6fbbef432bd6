import { numbered, type Pack, pack } from '../goods'
import type { Items } from '../quests'
import promised from './Config/offers'

type Fund = [promise: Items, steps: number[], free: Pack]

/**
 * Levels of the hero, levels of the circle, and floors of the tower. Claimed rewards are saved by position, so add new
 * steps at the end.
 */
const funds: Fund[] = [
  [promised[72] as Items, [10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 70], { gold: 5000 }],
  [promised[73] as Items, [3, 4, 5, 6, 7, 8, 10, 12, 14, 16, 18, 20], { hourglass: 2 }],
  [promised[74] as Items, [3, 6, 10, 15, 20, 30, 40, 50, 60, 70, 85, 100], { endlessBreath: 20 }],
]

/** Splits a total into rising shares. The last share also gets the rounding remainder. */
function shares(total: number, count: number) {
  const weight = (count * (count + 1)) / 2
  const unit = total < 1000 ? 1 : 10
  const parts = Array.from(
    { length: count },
    (_, index) => Math.floor((total * (index + 1)) / weight / unit) * unit,
  )
  const given = parts.reduce((sum, part) => sum + part)
  parts[count - 1]! += total - given
  return parts
}

export default numbered(
  funds.flatMap(([promise, steps, free], type) => {
    const paid = promise.map(([clazz, id, total]) =>
      shares(total, steps.length).map(count => [clazz, id, count]),
    )
    return steps.map((param, index) => ({
      fund_type: type + 1,
      slot: index + 1,
      param,
      free_reward: pack(free).map(([clazz, id, count]) => [clazz, id, count * (index + 1)]),
      pay_reward: paid.map(list => list[index]),
    }))
  }),
)
