/*
 * Lists the caves with their length and final reward. Position decides the picture and the shop
 * row, so the first cave uses `cave1` and 1211, and the third `cave3` and 1213.
 */
import { numbered, type Pack, pack } from '../goods'
import { features } from '../progress'

type Line = [name: string, desc: string, total: number, reward: Pack]

/** Level that unlocks other players' territories. */
const [, level] = features[31]!

/**
 * The texts take the level from `features`, so they follow a change of the unlocking rule.
 */
const caves: Line[] = [
  ['水晶洞窟', `农夫们每次从别人的领地满载而归，洞窟就会被挖深一些。${level}级起可以去别人的领地采集。`, 50, { diamond: 1200 }],
  ['熔岩洞窟', `洞里热得冒汗，农夫们每从别人的领地归来一次，才肯往前挖一步。${level}级起可以去别人的领地采集。`, 100, { diamond: 3000 }],
  ['星光洞窟', `传说洞窟尽头连着星环。农夫们每从别人的领地归来一次就挖一步，${level}级起可以去别人的领地采集。`, 180, { diamond: 6400 }],
]

export default numbered(
  caves.map(([name, desc, total, reward], index) => ({
    name,
    desc,
    pic: `cave${index + 1}`,
    total,
    shop_id: 1211 + index,
    reward: pack(reward),
  })),
)
