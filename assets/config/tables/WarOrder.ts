/*
 * Lists the slots of the pass, each with its points, free and paid rewards and gift. Slots count
 * from 1, so the first key is 1_1.
 */
import { pack } from '../goods'
import { passGift, passLevels, passPoints, passReward } from '../pass'

export default Object.fromEntries(
  Array.from({ length: passLevels }, (_, index) => {
    const slot = index + 1
    const [free, paid] = passReward(slot)
    return [
      `1_${slot}`,
      {
        slot,
        param: passPoints(slot),
        free_reward: pack(free),
        pay_reward: pack(paid),
        order_shop: passGift(slot),
      },
    ]
  }),
)
