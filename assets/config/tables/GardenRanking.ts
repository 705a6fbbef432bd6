import { numbered, type Pack, pack } from '../goods'

const bands: [upper: number, lower: number, share: number][] = [
  [1, 1, 10],
  [2, 2, 7],
  [3, 3, 5],
  [4, 10, 3],
  [11, 20, 2],
  [21, 50, 1.5],
  [51, 100, 1],
]
/** Each event has a title for its winner, and something of its own for all. */
const events: [unlock: number, title: number, share: Pack][] = [
  [117, 43, { diamond: 200, servitorHeart: 2 }],
  [118, 44, { diamond: 200, dragonScale: 20 }],
  [119, 42, { diamond: 200, gemEssence: 4 }],
]

export default numbered(
  events.flatMap(([unlock_id, title, contents]) =>
    bands.map(([upper, lower, share]) => ({
      unlock_id,
      upper,
      lower,
      personal_reward: [
        ...(upper === 1 ? [[5, title, 1]] : []),
        ...pack(contents).map(([clazz, id, count]) => [clazz, id, Math.round(count * share)]),
      ],
    })),
  ),
)
