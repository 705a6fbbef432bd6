import { numbered } from '../goods'
import { byStep, questLists } from '../questLists'

/** The player sees one target at a time: the first of each kind, then the second ones. */
export default numbered([byStep(questLists.limitedFirst), byStep(questLists.limitedSecond)])
