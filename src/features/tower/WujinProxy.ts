import { askForFight } from '../../common/fights'
import { BaseProxy } from '../../net/BaseProxy'

export class WujinProxy extends BaseProxy {
  /** By the `order` of the floor. `quick` 1 for one that was won before: it is not fought again. */
  static reqEndlessFight(id: number, quick: number) {
    askForFight(() => this.send('ReqEndlessFight', { id, quick }))
  }

  /** Each costs more than the last one: the next is only sold once that is known. */
  static reqEndlessBuyRetry() {
    return this.ask('ReqEndlessBuyRetry', 'RespEndless')
  }

  static reqEndlessRank() {
    this.send('ReqEndlessRank')
  }

  /** 0 takes none. Where all places are taken, a trophy that the player holds has to go. */
  static reqEndlessTrophyChoice(trophy_id: number, replace_id?: number) {
    this.send('ReqEndlessTrophyChoice', { trophy_id, replace_id })
  }

  static reqEndlessReset() {
    this.send('ReqEndlessReset')
  }

  /** Places are counted from 0, and the first one is open. */
  static reqEndlessUnlockSlot(slot: number) {
    this.send('ReqEndlessUnlockSlot', { slot })
  }
}
