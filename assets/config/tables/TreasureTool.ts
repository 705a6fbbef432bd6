import { toolQuest, toolRanks } from '../questLists'
import { toolNames } from '../quests'

const icons = ['toolCompass', 'toolShovel', 'toolPickaxe', 'toolBag']

/** Faster searches, which only the compass gives. */
const haste = 6

/** Each tool improves one attribute strongly, and a second one slightly. */
export default Object.fromEntries(
  toolNames.flatMap((name, index) =>
    Array.from({ length: toolRanks }, (_, place) => {
      const tool = index + 1
      const rank = place + 1
      return [
        tool * 10 + rank,
        {
          name,
          icon: icons[index],
          tool_id: tool,
          rank,
          task: rank < toolRanks ? [toolQuest(tool, rank + 1)] : [],
          tattr: [
            [tool, tool === 4 ? 3 * rank : 200 * rank],
            [(tool % 3) + 1, 60 * rank],
            ...(tool === 1 ? [[haste, 1000 * rank]] : []),
          ],
        },
      ]
    }),
  ),
)
