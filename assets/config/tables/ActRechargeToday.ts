/*
 * Numbers the quest ids of the `rechargeToday` list.
 */
import { numbered } from '../goods'
import { questIds, questLists } from '../questLists'

export default numbered(questIds(questLists.rechargeToday))
