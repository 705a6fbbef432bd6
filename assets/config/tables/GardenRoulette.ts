/*
 * Builds the prize wheels of the mine and garden events, grand prizes first. `wheel` derives type,
 * position and icon from a prize's place in the joined list, so the two lists of an event must
 * stay separate. The chances of each event add up to 10000, of which the grand prizes take 100; a
 * changed chance needs a counterweight in the same event.
 */
import { numbered, pack, one } from '../goods'
import type { Items } from '../quests'

type Line = [reward: Items, chance: number, limit: number]

const mineGrand: Line[] = [
  [one({ rareServitor: 5 }), 30, 1],
  [one({ servitor: 15 }), 50, 1],
  [one({ wing: 9 }), 20, 1],
]
const mine: Line[] = [
  [pack({ diamond: 500 }), 200, 10],
  [pack({ summons: 5 }), 300, 20],
  [pack({ starPiece: 5 }), 400, 20],
  [pack({ servitorHeart: 5 }), 500, 30],
  [pack({ honeyCake: 5 }), 800, 50],
  [pack({ hourglass: 15 }), 1000, 60],
  [pack({ minerFood: 2 }), 1100, 60],
  [pack({ starSand: 60 }), 1200, 100],
  [pack({ starCandy: 15 }), 1300, 100],
  [pack({ minerHorn: 2 }), 1400, 100],
  [pack({ gold: 20000 }), 1700, 200],
]
const gardenGrand: Line[] = [
  [one({ fairy: 15 }), 30, 1],
  [one({ fairy: 14 }), 70, 2],
]
const garden: Line[] = [
  [pack({ diamond: 500 }), 200, 10],
  [pack({ dragonScale: 50 }), 400, 20],
  [pack({ summons: 3 }), 500, 20],
  [pack({ fairyBell: 10 }), 900, 50],
  [pack({ hourglass: 15 }), 1100, 60],
  [pack({ fairyStone: 100 }), 1200, 80],
  [pack({ starSand: 60 }), 1300, 100],
  [pack({ gemDust: 90 }), 1300, 100],
  [pack({ dragonScale: 10 }), 1400, 100],
  [pack({ gold: 20000 }), 1600, 200],
]

/** The mine's grand prizes share the first position on its wheel. In the garden, each prize has its own position. */
const wheel = (unlock_id: number, grand: Line[], others: Line[], shared: boolean) =>
  [...grand, ...others].map(([reward, show_pro, limit], index) => {
    const type_id = index < grand.length ? 1 : 0
    // With three grand prizes, shared indexes 0 to 2 give slot 1, and index 3 gives slot 2. The
    // mine's 14 prizes thus fill 12 positions, as many as the garden's 12 prizes.
    const slot = shared ? Math.max(1, index - grand.length + 2) : index + 1
    return { unlock_id, type_id, slot, reward, icon: type_id ? one({ bag: 6 }) : [], show_pro, limit }
  })

/**
 * The second argument sets the ranges of row ids apart; if they overlapped, the garden's rows
 * would replace the mine's in this spread.
 */
export default {
  ...numbered(wheel(117, mineGrand, mine, true), 101),
  ...numbered(wheel(118, gardenGrand, garden, false), 201),
}
