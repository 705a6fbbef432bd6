import { numbered, pack } from '../goods'

type Line = [name: string, quality: number, price: number, attribute?: number]

/**
 * Every player has the first pair, which adds no attributes. The others are bought or won. Saved data refers to wings
 * by number, so add new ones at the end.
 */
const skins: Line[] = [
  ['初生之羽', 2, 0],
  ['晨光之翼', 3, 600, 7],
  ['夜蝠之翼', 3, 600, 6],
  ['樱花绒翼', 4, 1200, 10],
  ['苍空之翼', 4, 1200, 9],
  ['熔岩之翼', 4, 1200, 8],
  ['森语之翼', 5, 2500, 22],
  ['赤龙之翼', 5, 2500, 23],
  ['幻梦之翼', 5, 2500, 11],
  ['圣辉之翼', 6, 5000, 24],
  ['沧海之翼', 6, 5000, 25],
  ['星环之翼', 7, 10000, 26],
]

const gains = (attribute: number, quality: number, share: number) =>
  [
    [1, 200],
    [2, 40],
    [attribute, 50],
  ].map(([id, value]) => [id, value! * share * (quality - 1)])

export default numbered(
  skins.map(([name, quality, diamond, attribute], index) => ({
    name,
    icon: `wing${index + 1}`,
    quality,
    skin: `wing${index + 1}`,
    show_skin: `wing${index + 1}`,
    attr: attribute ? gains(attribute, quality, 1) : [],
    attr_rank: attribute ? gains(attribute, quality, 0.2) : [],
    price: diamond ? pack({ diamond }) : [],
  })),
  0,
)
