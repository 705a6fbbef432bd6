import { numbered, type Pack, pack } from '../goods'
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
/** Each event has something for its winner alone, and something of its own for all. */
const events: [unlock: number, first: Items, share: Pack][] = [
  [117, [[5, 43, 1]], { diamond: 200, servitorHeart: 2 }],
  [118, [[5, 44, 1], [7, 203, 1]], { diamond: 200, dragonScale: 20 }],
  [119, [[5, 42, 1]], { diamond: 200, gemEssence: 4 }],
]
/** The winners of all events look like stars: a fashion, and a frame for the next ones too. */
const [starDress, starFrame]: Items = [[6, 106, 1], [7, 208, 1]]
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
