import { questLists } from '../../questLists'

export default Object.assign({}, ...Object.values(questLists).flat())
