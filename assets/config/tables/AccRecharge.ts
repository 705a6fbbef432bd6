/*
 * Joins the quests of two recharge lists into one numbered table, in which `key_type` 1 or 2 tells
 * the source list.
 */
import { numbered } from '../goods'
import { questIds, questLists } from '../questLists'

const cycles = [questLists.rechargeDaysFirst, questLists.rechargeDaysSecond]

export default numbered(
  cycles.flatMap((list, index) => questIds(list).map(task => ({ key_type: index + 1, task }))),
)
