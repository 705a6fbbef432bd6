/*
 * Derives one row per equipment quality from the growth factors: sale values, basic attributes and
 * the ranges of random ones. Names, colours, lights and factors are matched by position, so these
 * lists must keep the same order and cover every quality name.
 */
import { pack } from '../goods'
import { saleExperience, saleGold, strength } from '../growth'
import { qualityNames } from '../quests'

const colors = [
  '#8f8a80',
  '#4f9a58',
  '#3f7fc4',
  '#8a56c9',
  '#d98a2b',
  '#d1453b',
  '#e0568f',
  '#19a7a0',
  '#c79a1b',
]

/** The light in which a new piece appears, by quality. */
const light = ['tongyong', 'tongyong', 'tongyong', 'zi', 'cheng', 'cai', 'cai', 'cai', 'cai']

/**
 * `index` is the quality minus 1.
 */
const row = (name: string, index: number) => {
  const factor = strength[index]!
  const times = (value: number) => Math.round(value * factor)
  // Attribute, least and highest value: the third quality has index 2 and gets 60 to 130, the
  // fifth gets 100 to 210.
  const chance = (attribute: number) => [attribute, 20 + index * 20, 50 + index * 40]
  // In `attr`, each entry is id, value at level 1, and gain per further level, as CustomEquip
  // computes it.
  return {
    name,
    color: colors[index],
    quality_anim: `guangzhuchuxian${light[index]}`,
    cost: pack({ gold: times(saleGold.first), experience: times(saleExperience.first) }),
    cost_2: pack({ gold: times(saleGold.more), experience: times(saleExperience.more) }),
    attr: [
      [1, times(22), times(10.5)],
      [2, times(4.5), times(2.2)],
      [3, times(2.2), times(1.1)],
      [4, times(1.4), times(0.65)],
    ],
    random_attr_1: index >= 2 ? [6, 7, 8, 9, 10, 11].map(chance) : [],
    random_attr_2: index >= 4 ? [12, 13, 14, 15, 16, 17].map(chance) : [],
  }
}

export default Object.fromEntries(qualityNames.map((name, index) => [index + 1, row(name, index)]))
