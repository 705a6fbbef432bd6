import { numbered, type Pack, pack, one } from '../goods'
import type { Items } from '../quests'

const bands: [upper: number, lower: number, share: number][] = [
  [1, 1, 10],
  [2, 2, 7],
  [3, 3, 5],
  [4, 10, 3],
  [11, 20, 2],
  [21, 50, 1.5],
  [51, 100, 1],
]
/** Special items for the winner of each event, and items for all, multiplied by `share`. */
const events: [unlock: number, first: Items, share: Pack][] = [
  [117, one({ title: 43 }), { diamond: 200, servitorHeart: 2 }],
  [118, one({ title: 44, frame: 203 }), { diamond: 200, dragonScale: 20 }],
  [119, one({ title: 42 }), { diamond: 200, gemEssence: 4 }],
]
/** All events give their winner a fashion, and the best three a frame. */
const [starDress, starFrame]: Items = one({ fashion: 106, frame: 208 })
const looks: Record<number, Items> = { 1: [starDress!, starFrame!], 2: [starFrame!], 3: [starFrame!] }

export default numbered(
  events.flatMap(([unlock_id, first, contents]) =>
    bands.map(([upper, lower, share]) => ({
      unlock_id,
      upper,
      lower,
      personal_reward: [
        ...(upper === 1 ? first : []),
        ...(looks[upper] ?? []),
        ...pack(contents).map(([clazz, id, count]) => [clazz, id, Math.round(count * share)]),
      ],
    })),
  ),
)
