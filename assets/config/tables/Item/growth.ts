import { runes } from '../../runes'
import { from, type WayName } from '../../ways'

/** Where the pieces of each rune are found. */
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

/** Pieces of a rune: enough of them activate it, more raise it. */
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

/** Gems come in bags, which are opened as soon as they are bought. */
const bags = [
  ['粗布宝石袋', 3, '里面有一颗初级宝石，形状要打开才知道。'],
  ['丝绒宝石袋', 4, '里面有一颗中级宝石，运气好时是高级。'],
  ['鎏金宝石袋', 5, '里面有一颗高级以上的宝石，闪闪发亮。'],
].map(([name, quality, desc], index) => [
  38 + index,
  { name, icon: `gemBag${index + 1}`, quality, getway: from('gemShop'), desc, red_check: [] },
])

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
