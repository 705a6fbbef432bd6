/*
 * One row per knight rank, with its attributes, daily reward and the quests that lead to the next
 * rank.
 */
import { numbered, pack } from '../goods'
import { questLists } from '../questLists'
import { knightRanks } from '../titles'

export default numbered(
  knightRanks.map((name, index) => {
    // Ranks count from 1: rank 3 gives 450, 90, 45 and 12 in attributes, and 25 diamonds a day.
    const rank = index + 1
    return {
      name,
      // No rank follows the last one.
      quests: rank < knightRanks.length ? Object.keys(questLists.knights[index]!).map(Number) : [],
      attr: [
        [1, 50 * rank ** 2],
        [2, 10 * rank ** 2],
        [3, 5 * rank ** 2],
        [4, 3 * rank],
      ],
      daily: pack({ diamond: 10 + 5 * rank, starSand: 20 * rank }),
      title: rank,
    }
  }),
)
