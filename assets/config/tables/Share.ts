import { questIds, questLists } from '../questLists'

const link = 'https://example.com/star-ring'

export default Object.fromEntries(
  [...questIds(questLists.shareDaily), ...questIds(questLists.shareOnce)].map((task, index) => [
    index + 1,
    { task, link },
  ]),
)
