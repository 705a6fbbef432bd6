/*
 * Groups the event quests into four tabs; `show_task` and `task_id` derive from the same lists, so
 * they stay consistent.
 */
import { numbered } from '../goods'
import { chainStarts, type QuestList, questIds, questLists } from '../questLists'

const row = (task_name: string, lists: QuestList[]) => ({
  task_name,
  show_task: chainStarts(lists),
  task_id: questIds(lists),
})

export default numbered([
  row('采集任务', questLists.gardenGathering),
  row('活跃任务', questLists.garden),
  row('矿场任务', questLists.mine),
  row('挖宝任务', questLists.dig),
])
