import { FightType } from '../../../src/tables/ids'
import { common, creature, type Fight, type Ground, kings } from './foes'

type Region = [name: string, ground: Ground, creatures: number[], king: number]

/** The way of the hero after the pieces of the star ring, ten stages each: who lives there, and who rules. */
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
]

/** The same world seen from below, for those who have been through most of it. */
const high: Region[] = [
  ['倒影森林', 'abyss', [25, 16, 27, 26, 14], 3],
  ['噬沙王城', 'desert', [20, 29, 26, 12, 21], 7],
  ['幽灵船坞', 'bay', [28, 18, 16, 25, 22], 8],
  ['凛冬尽头', 'snow', [10, 28, 24, 29, 26], 4],
  ['魔焰王庭', 'volcano', [21, 5, 30, 25, 27], 9],
  ['破碎星环', 'abyss', [30, 26, 28, 29, 25], 10],
]

const stagesOfRegion = 10

/**
 * Newcomers walk through the first ones, and the last third is for who has come to stay. A king is hardly stronger than
 * his people: else all wait for him.
 */
const resistance = (stage: number) =>
  Math.min(0.95, 0.75 + 0.004 * stage) +
  0.0008 * Math.max(0, stage - 50) +
  0.6 * (1 - Math.exp(-Math.max(0, stage - 130) / 90))

export interface Stage {
  chapter: number
  order: number
  /** Counted from 1 over all chapters of the group. */
  id: number
  /** Of the hero whom the stage is made for. */
  level: number
  fight: Fight
}

export interface Group {
  id: number
  regions: string[]
  stages: Stage[]
}

function group(id: number, regions: Region[], kind: FightType, levelOf: (stage: number) => number): Group {
  const stages = regions.flatMap(([title, ground, creatures, king], index) =>
    Array.from({ length: stagesOfRegion }, (_, place): Stage => {
      const stage = index * stagesOfRegion + place + 1
      const isLast = place === stagesOfRegion - 1
      const level = levelOf(stage)
      const body = isLast ? kings[king - 1]! : common[creatures[place % creatures.length]! - 1]!
      const fight = {
        id: id * 1000 + stage,
        title,
        kind,
        ground,
        foe: creature(body, level, resistance(stage) * (isLast ? 1.03 : 1)),
      }
      return { chapter: index + 1, order: place + 1, id: stage, level, fight }
    }),
  )
  return { id, regions: regions.map(([name]) => name), stages }
}

/** A busy player passes 40 on his first day, 100 in the first week and the last one after a month. */
export const adventure = [
  group(1, normal, FightType.PVE, stage => 1 + 0.62 * stage ** 0.87),
  group(2, high, FightType.MAOXIAN_HIGH, stage => 40 + 0.75 * stage),
]
