import { askForFight } from '../../common/fights'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { BaseProxy } from '../../net/BaseProxy'

export class WujinProxy extends BaseProxy {
  /** By the `order` of the floor. `quick` 1 for one that was won before: it is not fought again. */
  static reqEndlessFight(id: number, quick: number) {
    askForFight(() => this.send('ReqEndlessFight', { id, quick }))
  }

  /** Each costs more than the last one: the next is only sold once that is known. */
  static reqEndlessBuyRetry() {
    const known = GData.myWujinDataPool.endlessData.retry_bought
    return this.ask('ReqEndlessBuyRetry', 'RespEndless', {}, ({ retry_bought }) => retry_bought !== known)
  }

  static reqEndlessRank() {
    this.send('ReqEndlessRank')
  }

  /** 0 takes none. Where all places are taken, a trophy that the player holds has to go. */
  static reqEndlessTrophyChoice(trophy_id: number, replace_id?: number) {
    const wish = this.once('ReqEndlessTrophyChoice', 'RespEndlessTrophyChoice', { trophy_id, replace_id })
    GEvent.dispatch('EVENT_WUJIN_CHANGING', wish)
  }

  static reqEndlessReset() {
    GEvent.dispatch('EVENT_WUJIN_CHANGING', this.once('ReqEndlessReset', 'RespEndless'))
  }

  /** Places are counted from 0, and the first one is open. */
  static reqEndlessUnlockSlot(slot: number) {
    return this.ask('ReqEndlessUnlockSlot', 'RespEndlessTrophies', { slot })
  }
}
