import { FightType } from '../../../src/tables/ids'
import { common, creature, type Fight, type Ground, kings } from './foes'

type Region = [name: string, ground: Ground, creatures: number[], king: number]

/** The regions of the normal adventure, ten stages each: their creatures, and the boss of the last stage. */
const normal: Region[] = [
  ['星落草原', 'meadow', [1, 2, 9, 3, 13], 1],
  ['月影森林', 'forest', [1, 4, 6, 11, 13], 3],
  ['风车丘陵', 'hills', [3, 9, 13, 12, 8], 4],
  ['黄沙王城', 'desert', [17, 20, 9, 5, 12], 7],
  ['沉船海湾', 'bay', [2, 17, 15, 18, 4], 6],
  ['蜜语花谷', 'meadow', [11, 12, 3, 7, 14], 5],
  ['雾隐沼泽', 'forest', [6, 7, 27, 15, 4], 2],
  ['霜歌雪原', 'snow', [10, 2, 15, 14, 8], 8],
  ['古树之心', 'forest', [19, 11, 13, 23, 7], 5],
  ['沉睡遗迹', 'ruins', [19, 20, 16, 15, 21], 7],
  ['烈焰峡谷', 'volcano', [5, 21, 20, 12, 29], 9],
  ['雷鸣高地', 'ruins', [14, 22, 8, 24, 29], 4],
  ['镜湖秘境', 'bay', [18, 2, 28, 24, 3], 6],
  ['千灯古城', 'ruins', [16, 22, 19, 28, 4], 8],
  ['回声矿洞', 'abyss', [29, 20, 26, 30, 25], 7],
  ['龙眠山脉', 'volcano', [23, 24, 5, 30, 21], 10],
  ['永夜荒原', 'abyss', [26, 25, 27, 16, 22], 2],
  ['冰封王座', 'snow', [10, 29, 28, 24, 26], 8],
  ['熔火深渊', 'volcano', [21, 5, 25, 30, 27], 9],
  ['星环之巅', 'abyss', [30, 29, 28, 26, 25], 10],
  // Beyond the star ring, in the sky.
  ['云上浮岛', 'hills', [13, 23, 14, 24, 9], 4],
  ['流星花海', 'meadow', [11, 3, 12, 23, 27], 5],
  ['银河渡口', 'bay', [2, 18, 17, 28, 24], 6],
  ['月背荒漠', 'desert', [20, 9, 29, 12, 26], 7],
  ['极光冰原', 'snow', [10, 15, 14, 28, 24], 8],
  ['萤火深林', 'forest', [4, 6, 13, 19, 27], 3],
  ['群星墓园', 'ruins', [15, 16, 19, 22, 28], 2],
  ['赤星火山', 'volcano', [5, 21, 30, 20, 25], 9],
  ['虚空裂谷', 'abyss', [25, 26, 22, 30, 16], 10],
  ['天穹圣殿', 'ruins', [29, 24, 14, 20, 23], 7],
  ['落日沙海', 'desert', [17, 20, 5, 9, 21], 6],
  ['迷梦花园', 'meadow', [7, 11, 27, 3, 15], 5],
  ['风暴之眼', 'hills', [14, 8, 24, 13, 26], 4],
  ['沉星海沟', 'bay', [18, 28, 2, 25, 16], 6],
  ['琥珀古林', 'forest', [19, 12, 7, 23, 6], 3],
  ['永冻星核', 'snow', [10, 29, 26, 28, 14], 8],
  ['熔金炉心', 'volcano', [21, 30, 5, 29, 25], 9],
  ['时光回廊', 'ruins', [16, 22, 24, 19, 30], 2],
  ['无光之海', 'abyss', [25, 28, 18, 26, 22], 1],
  ['彩虹天桥', 'hills', [23, 9, 14, 11, 24], 4],
  ['银沙月湾', 'bay', [17, 2, 28, 18, 15], 6],
  ['古神花庭', 'meadow', [12, 27, 7, 19, 11], 5],
  ['星骸荒漠', 'desert', [20, 29, 5, 26, 16], 7],
  ['万象之源', 'snow', [14, 10, 24, 28, 30], 8],
  ['极昼草原', 'meadow', [8, 9, 26, 14, 23], 4],
  ['深空灯塔', 'bay', [18, 28, 24, 15, 2], 3],
  ['镜中王都', 'ruins', [22, 19, 16, 29, 20], 7],
  ['炽星熔海', 'volcano', [30, 21, 25, 5, 24], 9],
  ['寂静边境', 'abyss', [26, 16, 28, 25, 22], 2],
  ['创世星环', 'abyss', [30, 24, 29, 26, 25], 10],
]

/** The high adventure: a dark mirror of the same world, for players who have passed most of the normal stages. */
const high: Region[] = [
  ['倒影森林', 'abyss', [25, 16, 27, 26, 14], 3],
  ['噬沙王城', 'desert', [20, 29, 26, 12, 21], 7],
  ['幽灵船坞', 'bay', [28, 18, 16, 25, 22], 8],
  ['凛冬尽头', 'snow', [10, 28, 24, 29, 26], 4],
  ['魔焰王庭', 'volcano', [21, 5, 30, 25, 27], 9],
  ['破碎星环', 'abyss', [30, 26, 28, 29, 25], 10],
  ['血月草原', 'meadow', [27, 8, 26, 12, 4], 2],
  ['枯木迷林', 'forest', [19, 16, 7, 27, 22], 5],
  ['亡者绿洲', 'desert', [20, 15, 29, 17, 16], 7],
  ['黑潮海湾', 'bay', [18, 25, 28, 2, 26], 6],
  ['噬魂冰川', 'snow', [10, 28, 14, 26, 29], 8],
  ['堕天神殿', 'ruins', [22, 24, 29, 16, 30], 4],
  ['业火炼狱', 'volcano', [21, 30, 5, 25, 20], 9],
  ['逆流星河', 'bay', [28, 24, 18, 14, 30], 3],
  ['混沌裂隙', 'abyss', [26, 25, 22, 30, 16], 1],
  ['幽火沼泽', 'forest', [6, 27, 16, 25, 7], 2],
  ['碎镜冰湖', 'snow', [28, 10, 2, 29, 15], 8],
  ['怨歌废都', 'ruins', [16, 22, 20, 30, 24], 7],
  ['暗潮深渊', 'abyss', [25, 18, 26, 28, 30], 9],
  ['终末之环', 'abyss', [30, 29, 26, 28, 25], 10],
]

const stagesOfRegion = 10

/** Strength of a stage: the hero level that it is made for, and the enemy's `power` against such a hero. */
type Strength = (stage: number) => [level: number, resistance: number]

const beyond = (first: number, stage: number) => Math.max(0, stage - first)

/**
 * The first stages are easy. After the first weeks, each is only slightly harder than the one before, so that players
 * pass one every day.
 */
const normalStrength: Strength = stage => [
  1 + 0.62 * Math.min(stage, 150) ** 0.87 + 0.15 * beyond(150, stage) + 0.15 * beyond(400, stage),
  Math.min(0.95, 0.5 + 0.0082 * stage) + 0.0008 * beyond(50, stage),
]
const highStrength: Strength = stage => [
  40 + 0.75 * Math.min(stage, 20) + 0.3 * beyond(20, stage) + 0.15 * beyond(100, stage),
  Math.min(0.95, 0.75 + 0.004 * stage) + 0.0008 * beyond(50, stage),
]

/** A region's boss is hardly stronger than its other enemies, or players would be stuck there. */
const kingly = 1.03

export interface Stage {
  chapter: number
  order: number
  /** Counted from 1 over all chapters of the group. */
  id: number
  /** Level of the hero that the stage is made for. */
  level: number
  fight: Fight
}

export interface Group {
  id: number
  regions: string[]
  stages: Stage[]
}

function group(id: number, regions: Region[], kind: FightType, strengthOf: Strength): Group {
  const stages = regions.flatMap(([title, ground, creatures, king], index) =>
    Array.from({ length: stagesOfRegion }, (_, place): Stage => {
      const stage = index * stagesOfRegion + place + 1
      const isLast = place === stagesOfRegion - 1
      const [level, resistance] = strengthOf(stage)
      const body = isLast ? kings[king - 1]! : common[creatures[place % creatures.length]! - 1]!
      const fight = {
        id: id * 1000 + stage,
        title,
        kind,
        ground,
        foe: creature(body, level, resistance * (isLast ? kingly : 1)),
      }
      return { chapter: index + 1, order: place + 1, id: stage, level, fight }
    }),
  )
  return { id, regions: regions.map(([name]) => name), stages }
}

/** A busy player passes 40 stages on his first day, 150 in the first week and 430 in two months. */
export const adventure = [
  group(1, normal, FightType.PVE, normalStrength),
  group(2, high, FightType.MAOXIAN_HIGH, highStrength),
]
