import { numbered, type Pack, pack, one } from '../goods'
import type { Items } from '../quests'

/** Name of the day's main item, counted items, and an item that isn't counted, which is shown first. */
const days: [name: string, contents: Pack, special?: Items][] = [
  ['钻石', { diamond: 100, starSand: 50 }],
  ['星星糖', { starCandy: 20, gold: 20000 }],
  ['精灵·青瓷', { starSand: 50 }, one({ servitor: 7 })],
  ['唤宠铃', { fairyBell: 15, fairyStone: 100 }],
  ['时装·森林之歌', { hourglass: 20, diamond: 100 }, one({ fashion: 101 })],
  ['召集令', { summons: 5, honeyCake: 5 }],
  ['樱之角兽', { diamond: 300 }, one({ fairy: 13, title: 51 })],
]

export default numbered(
  days.map(([name, contents, special = []]) => ({ name, reward: [...special, ...pack(contents)] })),
)
