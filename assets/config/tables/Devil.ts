import { minionsOf, sealBosses } from '../fights/trials'
import { numbered, pack } from '../goods'

/** Up to this floor, each floor raises the reward by 1, above it by a quarter. */
const high = 60
const worth = (floor: number) => Math.round(Math.min(floor, high + (floor - high) / 4))

export default numbered(
  sealBosses.map(({ id, foe }, index) => {
    const floor = index + 1
    return {
      name: foe.name,
      boss: id,
      troop_id: minionsOf(floor),
      reward: pack({
        sealMark: 10 + worth(floor),
        gold: 500 * worth(floor),
        ...(floor % 5 ? {} : { thunderCharm: 1 }),
      }),
    }
  }),
)
