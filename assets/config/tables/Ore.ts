/*
 * Turns the list of mines into numbered rows with their yield, rewards and entry text. Both the
 * row number and the picture, `mine1` to `mine10`, come from the position, so a mine inserted in
 * the middle shifts those after it.
 */
import { numbered, pack } from '../goods'
import { qualityNames } from '../quests'

type Line = [name: string, quality: number, servitor: number, miners: number, ore: number]

/** Mines: quality, servitor quality that earns the bonus, number of places, and minimum yield. */
const mines: Line[] = [
  ['碎石坑', 1, 1, 1, 10],
  ['黏土坑', 1, 2, 1, 12],
  ['铜矿洞', 2, 2, 1, 18],
  ['铁矿洞', 2, 3, 2, 25],
  ['银矿洞', 3, 3, 2, 35],
  ['月石矿', 3, 4, 2, 45],
  ['红玉矿', 4, 4, 3, 60],
  ['金矿洞', 4, 5, 3, 80],
  ['龙晶矿', 5, 5, 3, 110],
  ['星陨矿', 6, 6, 4, 160],
]

/**
 * The yield ranges from the minimum to 1.4 times as much, rounded: 12 becomes [12, 17]. The fixed
 * reward uses the minimum.
 */
export default numbered(
  mines.map(([name, ore_quality, servitor_quality, miner, ore], index) => ({
    name,
    desc: `${qualityNames[servitor_quality - 1]}以上的精灵`,
    ore_quality,
    ore_pic: `mine${index + 1}`,
    servitor_quality,
    miner,
    ore_get: [ore, Math.round(ore * 1.4)],
    reward: pack({ starOre: ore, starCandy: ore_quality, gold: 2000 * ore_quality }),
    reward_s: [],
  })),
)
