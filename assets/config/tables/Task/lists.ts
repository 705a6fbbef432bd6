/*
 * Flattens the quest lists of all groups into one joined table.
 */
import { joined } from '../../goods'
import { questLists } from '../../questLists'

export default joined(...Object.values(questLists).flat())
