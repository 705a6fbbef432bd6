/*
 * Lists the features that a player meets on the journey, each with a picture, a reward and a text.
 * The position in `stops` decides a row's number, not `unlock`, whose values are not ascending.
 * The teaser in `later` passes through the same `row` function but carries the `staytuned` flag.
 */
import { numbered, type Pack, pack } from '../goods'

type Line = [unlock: number, pic: string, reward: Pack, desc: string]

/** In the order in which players unlock the features. */
const stops: Line[] = [
  [3, 'adventure', { starSand: 50 }, '一路向前，击败拦路的魔物，寻找星环的碎片。'],
  [16, 'circle', { hourglass: 5 }, '魔法阵的等级越高，召唤来的装备越珍贵。'],
  [4, 'wildBoss', { fireFeather: 50 }, '荒野深处的首领，守护着珍贵的材料。'],
  [5, 'arena', { arenaTicket: 5 }, '与其他冒险者切磋，看看谁才是真正的强者。'],
  [21, 'fairies', { fairyBell: 10 }, '孵化可爱的宠物，让它们陪伴你的旅途。'],
  [8, 'territory', { goldLeaf: 10 }, '雇佣农夫打理领地，小心路过的掠夺者。'],
  [6, 'wings', { phoenixFeather: 10 }, '羽翼渐丰，终有一天可以飞向星环。'],
  [12, 'stones', { gemDust: 100 }, '打开原石，看看里面藏着怎样的光芒。'],
  [25, 'treasure', { mapPiece: 20 }, '带上工具，循着地图去寻找失落的宝物。'],
  [13, 'legion', { diamond: 100 }, '加入军团，和伙伴们一起讨伐魔龙。'],
  [11, 'runes', { diamond: 100 }, '古老的符石，会在战斗中回应你的呼唤。'],
  [20, 'gems', { gemShard: 20 }, '把宝石拼进图纸，让每一格都发挥力量。'],
  [19, 'tower', { endlessBreath: 100 }, '没有人见过塔顶，也许你会是第一个。'],
  [26, 'seal', { sealMark: 200 }, '魔王的封印正在松动，需要勇者前去镇压。'],
  [120, 'crossArena', { diamond: 300 }, '所有服务器的强者齐聚一堂。'],
]
const later: Line = [9, 'crossServer', { diamond: 500 }, '星环的另一端是什么样子？新的旅程正在准备中。']

/**
 * Takes the flag first and returns the mapper, so that `map` can use it directly and the index
 * that `map` also passes is ignored.
 */
const row = (staytuned: number) => ([unlock, pic, reward, desc]: Line) => ({
  desc,
  pic,
  unlock,
  staytuned,
  reward: pack(reward),
})

/**
 * The teaser comes after the fifteen stops, so it gets number 16 and moves up with each stop
 * added.
 */
export default numbered([...stops.map(row(0)), row(1)(later)])
