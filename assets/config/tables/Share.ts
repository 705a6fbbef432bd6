import { questIds, questLists } from '../questLists'

/** These rows have no links of their own, so they open the address that is configured in the build. */
export default Object.fromEntries(
  [...questIds(questLists.shareDaily), ...questIds(questLists.shareOnce)].map((task, index) => [index + 1, task]),
)
