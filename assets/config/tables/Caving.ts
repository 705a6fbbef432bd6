import { ladder, type Pack, pack } from '../goods'

const layers = 240

/** The two best items of a layer, in turn. Every tenth layer contains a treasure chest instead. */
const best: Pack[] = [
  { boneCoin: 2, diamond: 20 },
  { boneCoin: 1, summons: 1 },
  { boneCoin: 2, honeyCake: 2 },
  { boneCoin: 1, gemEssence: 2 },
  { boneCoin: 2, phoenixFeather: 2 },
]
const chest: Pack = { boneCoin: 5, diamond: 200 }

/** Deeper layers cost more courage and contain more. A busy player gets free courage for about 230 digs in a week. */
export default ladder(layers, layer => {
  const depth = 1 + Math.floor(layer / 20)
  return {
    cost: 20 + 2 * Math.floor((layer - 1) / 10),
    show_box: pack(layer % 10 ? best[(layer - 1) % best.length]! : chest),
    reward: pack({ starSand: 5 * depth, gold: 2000 * depth, fairyStone: 5 * depth, hourglass: depth }),
    box: [
      [1, 5],
      [2, 5],
      [3, 25],
      [4, 25],
      [5, 25],
      [6, 15],
    ],
  }
})
