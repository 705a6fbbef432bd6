import { idOf, pack } from '../goods'

/** Full after eight hours, one night. */
export default {
  1: {
    top_limit: 5000,
    dispatch_total: 8,
    collect_time: 8 * 3600,
    collect_reward: [[idOf('gardenTicket'), 10000]],
    collect_item: pack({ forestEssence: 1 }),
  },
}
