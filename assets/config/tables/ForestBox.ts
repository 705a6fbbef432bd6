/*
 * Fills the forest boxes, each with either a fixed `reward` or an `option` list to choose from,
 * never both. Config row 159 has one price per draw, also twelve, so change both lengths together.
 */
import { numbered, pack } from '../goods'
import type { Items } from '../quests'

const holds = (reward: Items) => ({ reward })
/**
 * Each option is an item triple: class, id and count.
 */
const choice = (...option: Items) => ({ option })

/** Twelve boxes. The player chooses the contents of four of them. */
export default numbered<{ reward?: Items; option?: Items }>([
  holds(pack({ starSand: 100 })),
  holds(pack({ gold: 50000 })),
  choice([10, 12, 1], [10, 13, 1], [10, 14, 1]),
  holds(pack({ hourglass: 20 })),
  holds(pack({ fairyStone: 200 })),
  choice([8, 13, 1], [8, 14, 1]),
  holds(pack({ summons: 5 })),
  holds(pack({ gemEssence: 10 })),
  choice([12, 8, 1], [12, 9, 1], [12, 10, 1]),
  holds(pack({ servitorHeart: 10 })),
  holds(pack({ diamond: 1000 })),
  choice([16, 10, 1], [16, 11, 1], [15, 6, 1]),
])
