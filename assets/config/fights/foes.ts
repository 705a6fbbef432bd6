import type { FightType } from '../../../src/tables/ids'
import { attributesOfLevel, between, qualityAt, round } from '../growth'
import qualities from '../tables/EquipQuality'

/** A fight against one enemy. Its rows in `BattleId` and `Monster` have the same id. */
export interface Fight {
  id: number
  /** Title of the result window. */
  title: string
  kind: FightType
  /** Background picture. */
  ground: Ground
  foe: Foe
}

export interface Foe {
  name: string
  body: string
  attr: Attributes
  /** Parts of an enemy that looks like a hero, instead of `body`. */
  wears?: { weapon: string; body: string; shield: string }
}

export type Ground =
  'meadow' | 'hills' | 'forest' | 'desert' | 'bay' | 'snow' | 'ruins' | 'volcano' | 'abyss' | 'tower' | 'seal' | 'arena'

type Attributes = [attribute: number, value: number][]

/** Factors for a creature's health, attack, defence and speed. */
const builds = {
  even: [1, 1, 1, 1],
  tough: [1.35, 0.85, 1, 0.8],
  fierce: [0.8, 1.25, 0.8, 1],
  hard: [1.05, 0.9, 1.4, 0.7],
  quick: [0.88, 1.1, 0.88, 1.4],
}

type Line = [name: string, build: keyof typeof builds, talent: number]

/** All creatures, by figure. `talent` is the creature's best fighting attribute. */
const creatures: Record<string, Line> = {
  monster1: ['嫩叶史莱姆', 'even', 6],
  monster2: ['水滴史莱姆', 'tough', 6],
  monster3: ['樱花史莱姆', 'even', 7],
  monster4: ['暮色蝙蝠', 'quick', 7],
  monster5: ['火牙蝙蝠', 'fierce', 6],
  monster6: ['红伞蘑菇', 'tough', 11],
  monster7: ['梦呓蘑菇', 'tough', 7],
  monster8: ['灰鬃狼', 'fierce', 9],
  monster9: ['栗尾狐', 'quick', 7],
  monster10: ['霜牙狼', 'fierce', 8],
  monster11: ['粉瓣花妖', 'even', 6],
  monster12: ['金瓣食人花', 'fierce', 6],
  monster13: ['林间夜枭', 'quick', 9],
  monster14: ['雷羽夜枭', 'quick', 11],
  monster15: ['迷路幽灵', 'quick', 7],
  monster16: ['紫烛怨灵', 'fierce', 8],
  monster17: ['橘壳沙蟹', 'hard', 10],
  monster18: ['深潮巨蟹', 'hard', 10],
  monster19: ['青苔石像', 'hard', 11],
  monster20: ['黄沙石像', 'hard', 10],
  monster21: ['火叉小魔', 'fierce', 8],
  monster22: ['夜影小魔', 'quick', 9],
  monster23: ['翠叶幼龙', 'even', 9],
  monster24: ['碧空幼龙', 'even', 8],
  monster25: ['深渊史莱姆', 'tough', 6],
  monster26: ['虚空狼', 'fierce', 9],
  monster27: ['毒沼花妖', 'even', 6],
  monster28: ['冥河幽灵', 'quick', 7],
  monster29: ['星铁石像', 'hard', 10],
  monster30: ['紫晶飞龙', 'fierce', 8],
  boss1: ['史莱姆王', 'tough', 6],
  boss2: ['血月蝠后', 'quick', 6],
  boss3: ['蘑菇大王', 'tough', 11],
  boss4: ['金鬃兽王', 'fierce', 9],
  boss5: ['荆棘女王', 'even', 10],
  boss6: ['赤甲蟹王', 'hard', 10],
  boss7: ['熔岩巨像', 'hard', 11],
  boss8: ['幽冥王', 'quick', 7],
  boss9: ['魔焰领主', 'fierce', 8],
  boss10: ['赤焰古龙', 'fierce', 8],
}

/** The creatures, from the nearest to the most distant from home. */
export const common = Object.keys(creatures).filter(body => body.startsWith('monster'))
export const kings = Object.keys(creatures).filter(body => body.startsWith('boss'))

export const nameOf = (body: string) => creatures[body]![0]

/** Number of pieces that a hero wears at this level. */
const piecesAt = (level: number) => Math.min(12, 2 + 2 * level)

/**
 * Contribution of everything else, as a multiple of that of level and equipment: health, attack, defence and speed.
 * Measured with `tools/career.ts`.
 */
const others = [4.6, 3.7, 2.75, 1.3]
const othersAt = (level: number, place: number) => 1 + others[place]! * Math.min(1, (level - 1) / 36) ** 0.45

/**
 * Health, attack, defence and speed of a busy player's hero at this level. Levels that nobody reaches are used for the
 * strongest enemies.
 */
export function heroAt(level: number): number[] {
  return attributesOfLevel(level).map((own, place) => {
    const piece = between(qualityAt(level), quality => {
      const [, first, growth] = qualities[quality]!.attr[place]!
      return first! + growth! * (level - 1)
    })
    return (own + piecesAt(level) * piece) * othersAt(level, place)
  })
}

/** Makes up for special attributes such as critical hits, as heroes have more of them than creatures. */
const talentsAt = (level: number) => 1 + 0.36 * ((level - 1) / 45) ** 1.5

/** With `power` 1, the fight is fair for a hero of this level. */
export function creature(body: string, level: number, power: number, name = nameOf(body)): Foe {
  const [, build, talent] = creatures[body]!
  const main = heroAt(level).map((value, place): [number, number] => [
    place + 1,
    round(value * power * talentsAt(level) * builds[build][place]!),
  ])
  return { name, body, attr: [...main, [talent, round(100 + 10 * level)]] }
}
