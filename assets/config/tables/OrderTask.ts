/*
 * Battle pass settings; 2010 is the paid pass in Shop/cards.ts.
 */
import { chainStarts, questIds, questLists } from '../questLists'

export default {
  1: {
    exp_id: 33,
    order_shop: 2010,
    show_task: chainStarts(questLists.pass),
    task_id: questIds(questLists.pass),
  },
}
