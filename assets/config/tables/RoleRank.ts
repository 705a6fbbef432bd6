import { numbered, pack } from '../goods'
import { questLists } from '../questLists'
import { knightRanks } from '../titles'

export default numbered(
  knightRanks.map((name, index) => {
    const rank = index + 1
    return {
      name,
      quests: Object.keys(questLists.knights[index]!).map(Number),
      attr: [
        [1, 150 * rank ** 2],
        [2, 30 * rank ** 2],
        [3, 15 * rank ** 2],
        [4, 10 * rank],
      ],
      daily: pack({ diamond: 10 + 5 * rank, starSand: 10 * rank }),
      title: rank,
    }
  }),
)
