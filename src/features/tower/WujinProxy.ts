import { FightProxy } from '../../common/fights'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'

export class WujinProxy extends FightProxy {
  /** `id` is the `order` of the floor. `quick` 1 skips the fight on a floor that the player has won before. */
  static reqEndlessFight(id: number, quick: number) {
    this.fight('ReqEndlessFight', { id, quick })
  }

  /** Buys another attempt. As prices rise, the next purchase waits for the answer to this one. */
  static reqEndlessBuyRetry() {
    const known = GData.myWujinDataPool.endlessData.retry_bought
    return this.ask('ReqEndlessBuyRetry', 'RespEndless', {}, ({ retry_bought }) => retry_bought !== known)
  }

  static reqEndlessRank() {
    this.send('ReqEndlessRank')
  }

  /** `trophy_id` 0 declines the offer. If all places are taken, a new trophy replaces `replace_id`. */
  static reqEndlessTrophyChoice(trophy_id: number, replace_id?: number) {
    const wish = this.once('ReqEndlessTrophyChoice', 'RespEndlessTrophyChoice', { trophy_id, replace_id })
    GEvent.dispatch('EVENT_WUJIN_CHANGING', wish)
  }

  static reqEndlessReset() {
    GEvent.dispatch('EVENT_WUJIN_CHANGING', this.once('ReqEndlessReset', 'RespEndless'))
  }

  /** `slot` is the index of the place. The first one is open from the start. */
  static reqEndlessUnlockSlot(slot: number) {
    return this.ask('ReqEndlessUnlockSlot', 'RespEndlessTrophies', { slot })
  }
}
