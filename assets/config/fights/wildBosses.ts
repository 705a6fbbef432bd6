/*
 * Turns two ordered lists of bosses into fights, each with its list number as `chapter` and its
 * hero level. The lists are flattened before numbering, so ids and early strength depend on a
 * boss's position across both. `all.ts` takes only the `fight` of each entry.
 */
import { FightType } from '../../../src/tables/ids'
import { creature, type Fight, type Ground } from './foes'

type Line = [name: string, body: string, level: number, ground: Ground]

/** In the order of the fights. The second list opens when the first is beaten. */
const lists: Line[][] = [
  [
    ['贪吃的史莱姆王', 'boss1', 5, 'meadow'],
    ['蘑菇大王咕噜', 'boss3', 8, 'forest'],
    ['血月蝠后', 'boss2', 11, 'forest'],
    ['金鬃兽王', 'boss4', 14, 'meadow'],
    ['荆棘女王', 'boss5', 17, 'forest'],
    ['赤甲蟹王', 'boss6', 20, 'bay'],
    ['古城守门人', 'monster20', 24, 'desert'],
    ['迷雾船长', 'boss8', 28, 'bay'],
    ['雷羽枭王', 'monster14', 32, 'ruins'],
    ['霜牙狼王', 'monster10', 36, 'snow'],
    ['熔岩巨像', 'boss7', 40, 'volcano'],
    ['魔焰领主', 'boss9', 45, 'volcano'],
  ],
  [
    ['深渊吞噬者', 'monster25', 50, 'abyss'],
    ['毒沼花后', 'monster27', 55, 'forest'],
    ['虚空狼王', 'monster26', 60, 'abyss'],
    ['冥河引路人', 'monster28', 65, 'abyss'],
    ['星铁巨人', 'monster29', 70, 'ruins'],
    ['紫晶龙母', 'monster30', 74, 'volcano'],
    ['永夜君王', 'boss8', 78, 'abyss'],
    ['赤焰古龙', 'boss10', 82, 'volcano'],
    ['血翼女王', 'boss2', 85, 'forest'],
    ['碧空龙王', 'monster24', 88, 'hills'],
    ['星河蟹帝', 'boss6', 91, 'bay'],
    ['万棘花皇', 'boss5', 94, 'meadow'],
    ['陨铁魔像', 'boss7', 97, 'desert'],
    ['焚天魔君', 'boss9', 100, 'volcano'],
  ],
]

export const wildBosses = lists
  .flatMap((lines, index) => lines.map(line => [index + 1, ...line] as const))
  .map(([chapter, name, body, level, ground], index) => {
    // The first list gives 201 to 212 and the second starts at 213. Inserting a boss shifts the
    // ids after it, and 301 already belongs to a dragon.
    const id = 201 + index
    // Power runs 0.75, 0.9, then 0.95 from the third boss on; the second list has no easy start.
    const fight: Fight = {
      id,
      title: name,
      kind: FightType.BOSS,
      ground,
      // The first bosses are weaker, so that new players win.
      foe: creature(body, level, Math.min(0.95, 0.75 + 0.15 * index), name),
    }
    return { chapter, level, fight }
  })
