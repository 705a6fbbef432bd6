import type { RespItemGain } from '#gen/proto'
import { RewardPanel } from '../../common/rewards/RewardPanel'

const closesItself = 50
const sale = 71

/** A reward of the hunt. It closes when auto-hunt begins the next search. */
export class TreasureRewardPanel extends RewardPanel {
  override addListeners() {
    super.addListeners()
    this.onEvent('EVENT_TREASURE_AUTOFINDSTART', this.removeSelf)
  }

  override beforeAdd(message: object | null) {
    const msg = { op: 0, items: [], sp: [], ...message } as RespItemGain
    super.beforeAdd({ msg: msg.op === sale ? { ...msg, op: closesItself } : msg })
  }
}
