import { questIds, questLists } from '../questLists'

/** Without links of their own, they lead to the address that the build names. */
export default Object.fromEntries(
  [...questIds(questLists.shareDaily), ...questIds(questLists.shareOnce)].map((task, index) => [index + 1, task]),
)
