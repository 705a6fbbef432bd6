/*
 * Builds the prizes of the wheel from a grand list and an ordinary one, whose rows differ in
 * `reward_level` and icon.
 */
import { numbered, pack, one } from '../goods'
import type { Items } from '../quests'

type Line = [reward: Items, chance: number, limit: number]

/** The grand prizes share the first position on the wheel, which shows a chest. */
const grand: Line[] = [
  [one({ fairy: 16 }), 20, 1],
  [one({ wing: 8 }), 30, 1],
  [one({ rareServitor: 4 }), 30, 1],
  [pack({ diamond: 5000 }), 20, 2],
]
/**
 * The chances of both lists add up to 10000: 100 for the grand prizes and 9900 here. A chance of
 * 20 thus means 0.2%, and raising one calls for lowering another.
 */
const others: Line[] = [
  [pack({ diamond: 500 }), 200, 10],
  [pack({ summons: 5 }), 300, 20],
  [pack({ servitorHeart: 5 }), 500, 30],
  [pack({ lightPiece: 10 }), 700, 40],
  [pack({ hourglass: 15 }), 1100, 60],
  [pack({ fairyBell: 5 }), 1300, 80],
  [pack({ starSand: 60 }), 1600, 100],
  [pack({ fairyStone: 60 }), 1900, 120],
  [pack({ gold: 20000 }), 2300, 200],
]

/**
 * Level 1 rows show the chest icon, while level 0 rows leave the icon empty.
 */
const row =
  (reward_level: number) =>
  ([reward, show_pro, limit]: Line) => ({
    reward_level,
    reward,
    icon: reward_level ? one({ bag: 6 }) : [],
    show_pro,
    limit,
  })

export default numbered([...grand.map(row(1)), ...others.map(row(0))])
