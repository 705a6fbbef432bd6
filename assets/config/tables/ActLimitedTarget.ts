import { numbered } from '../goods'
import { byStep, questLists } from '../questLists'

/** One target shows at a time: the first of each kind come before the second ones. */
export default numbered([byStep(questLists.limitedFirst), byStep(questLists.limitedSecond)])
