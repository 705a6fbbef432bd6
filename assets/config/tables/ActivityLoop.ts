/*
 * Describes four celebrations, each of which pairs a quest list with the gifts of the same key.
 * The rows are numbered by position, so a new one in the middle would shift those after it.
 */
import { giftIds } from '../gifts'
import { numbered } from '../goods'
import { questIds, questLists } from '../questLists'

export default numbered([
  { name: '原石庆典', task_id: questIds(questLists.loopStones), loop_gift: giftIds('loopStones'), loop_time: 3 },
  { name: '孵化庆典', task_id: questIds(questLists.loopFairies), loop_gift: giftIds('loopFairies'), loop_time: 3 },
  { name: '寻宝庆典', task_id: questIds(questLists.loopTreasure), loop_gift: giftIds('loopTreasure'), loop_time: 3 },
  { name: '宝石庆典', task_id: questIds(questLists.loopGems), loop_gift: giftIds('loopGems'), loop_time: 3 },
])
