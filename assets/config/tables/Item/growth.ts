/*
 * Builds item rows keyed by item id: the summons item 37, the gem bags 38 to 40, and the pieces of
 * each rune, keyed by the rune's `debris`. Rune rows pair `runes` with `sources` by position, so a
 * rune added without its own list of sources makes the spread into `from` throw on load. Bag
 * descriptions are generated from rule 168 of the gear config, so the text follows the configured
 * chances.
 */
import { gemGrades } from '../../../../src/tables/gemBoard'
import { runes } from '../../runes'
import { from, type WayName } from '../../ways'
import rules from '../Config/gear'

/** Sources of each rune's pieces. */
const sources: WayName[][] = [
  ['arena', 'sealShop'],
  ['arena', 'sealShop'],
  ['legion', 'sealShop'],
  ['legion', 'sealShop'],
  ['arena', 'towerShop'],
  ['legionBoss', 'towerShop'],
  ['legionBoss', 'towerShop'],
  ['arena', 'towerShop'],
  ['legionBoss', 'crossArena'],
  ['crossArena'],
  ['dig'],
  ['mine'],
]

/** The pieces that activate and level up runes. */
const pieces = runes.map(({ name, icon, quality, debris }, index) => [
  debris,
  {
    name: `${name}碎片`,
    icon,
    quality,
    getway: from(...sources[index]!),
    desc: `刻着符文的碎片，集齐后可以激活或提升${name}。`,
    red_check: [0, 11],
  },
])

/** Gems are sold in bags, which open as soon as they are bought. */
const bags = ['粗布宝石袋', '丝绒宝石袋', '鎏金宝石袋'].map((name, index) => {
  const id = 38 + index
  // The first column of rule 168 is the bag's item id, so a renumbered bag finds no rows and its
  // description loses its chances.
  const levels = rules[168].filter(([bag]) => bag === id)
  // Levels count from 1 and `gemGrades` from 0. A chance of 60 is shown as "60%", while a chance
  // of 100 shows the grade alone.
  const chances = levels.map(
    ([, level, chance]) => gemGrades[level! - 1] + (chance! < 100 ? `${chance}%` : ''),
  )
  const desc = `里面有一颗宝石（${chances.join('，')}），形状要打开才知道。`
  return [
    id,
    { name, icon: `gemBag${index + 1}`, quality: 3 + index, getway: from('gemShop'), desc, red_check: [] },
  ]
})

export default {
  37: {
    name: '召集令',
    icon: 'summons',
    quality: 5,
    getway: from('shop', 'vip', 'events'),
    desc: '发出召集令，远方的高阶精灵便会赶来。用于高级招募。',
  },
  ...Object.fromEntries(bags),
  ...Object.fromEntries(pieces),
}
