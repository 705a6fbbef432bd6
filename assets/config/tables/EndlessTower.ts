import { towerFights } from '../fights/trials'
import { numbered, pack } from '../goods'

/** Players climb the tower anew every week. Each floor gives breath, every fifth more. */
export default numbered(
  towerFights.map(({ id }, index) => {
    const floor = index + 1
    const isRest = floor % 5 === 0
    const breath = 6 + Math.floor(floor / 5)
    return {
      battle_id: id,
      first_reward: pack({ diamond: isRest ? 50 : 10, starSand: 10 }),
      reward: isRest
        ? pack({ endlessBreath: 3 * breath, dropStone: 2 + Math.floor(floor / 10) })
        : pack({ endlessBreath: breath }),
      flag: isRest ? 1 : 0,
      order: floor,
    }
  }),
)
