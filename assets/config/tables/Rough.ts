import { type Good, idOf, numbered, pack } from '../goods'

const kinds: [name: string, item: Good][] = [
  ['赤焰原石', 'stoneFire'],
  ['沧海原石', 'stoneSea'],
  ['翠风原石', 'stoneWind'],
  ['曜光原石', 'stoneLight'],
  ['幽夜原石', 'stoneNight'],
]

/** Chances in percent. Most stones contain dust; later kinds contain more of the better items. */
export default numbered(
  kinds.map(([name, item], index) => ({
    name,
    cost: pack({ [item]: 1 }),
    probability1: [
      [idOf('gemDust'), 70 - index * 5],
      [idOf('gemShard'), 25 + index * 3],
      [idOf('gemEssence'), 5 + index * 2],
    ],
    probability2: [
      [101 + index, 4],
      [202 + index, 1],
    ],
  })),
)
