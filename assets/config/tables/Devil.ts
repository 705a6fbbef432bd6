import { minionsOf, sealBosses } from '../fights/trials'
import { numbered, pack } from '../goods'

export default numbered(
  sealBosses.map(({ id, foe }, index) => {
    const floor = index + 1
    return {
      name: foe.name,
      boss: id,
      troop_id: minionsOf(floor),
      reward: pack({ sealMark: 10 + floor, gold: 500 * floor, ...(floor % 5 ? {} : { thunderCharm: 1 }) }),
    }
  }),
)
