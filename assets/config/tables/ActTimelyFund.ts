import { numbered, type Pack, pack } from '../goods'

/** The first day's reward, by issue of the fund. Day n gives n times as much. */
const issues: Pack[] = [
  { diamond: 60, starSand: 40 },
  { diamond: 60, fairyStone: 50 },
  { diamond: 60, gemShard: 10 },
]
const days = 7

export default numbered(
  issues.flatMap((contents, issue) =>
    Array.from({ length: days }, (_, index) => ({
      fund_issue: issue + 1,
      day: index + 1,
      reward: pack(contents).map(([clazz, id, count]) => [clazz, id, count * (index + 1)]),
    })),
  ),
)
