import { pack } from '../goods'
import { round } from '../growth'
import { toolRanks } from '../questLists'
import { toolNames } from '../quests'

const levels = 10
/** The last rank has a single level, as no rank follows it. */
const places = (toolRanks - 1) * levels + 1

/** The first rank takes two days' coins, the last one a month's. */
export default Object.fromEntries(
  toolNames.flatMap((_, index) => {
    const tool_id = index + 1
    return Array.from({ length: places }, (_, place) => {
      const rank = Math.floor(place / levels) + 1
      const level = (place % levels) + 1
      return [
        `${tool_id}_${rank}_${level}`,
        {
          tool_id,
          rank,
          level,
          cost: pack({ treasureCoin: round(4 + place ** 1.35) }),
          tattr_level: [
            [tool_id, (tool_id === 4 ? 1 : 20) * (place + 1)],
            [(tool_id % 3) + 1, 6 * (place + 1)],
          ],
        },
      ]
    })
  }),
)
