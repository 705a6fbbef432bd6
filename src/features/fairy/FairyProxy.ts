import type { RespFairy } from '#gen/proto'
import { GData } from '../../core/GData'
import { wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'

/** Keys of `FairyRefresh` rows. */
export enum EggRefresh {
  NORMAL = 1,
  SUPER,
}

const isAbout =
  (id: number) =>
  ({ fairy_bag }: RespFairy) =>
    fairy_bag.some(fairy => fairy.id === id)

export class FairyProxy extends BaseProxy {
  /** Allows one request at a time, whatever its kind, so that nobody replaces eggs that he hasn't seen. */
  static reqFairyEggRefresh(refresh_index: EggRefresh) {
    // Only new eggs change the luck. The server also sends this message when an egg has hatched.
    const known = GData.myFairyDataPool.fairyEgg?.lucky
    return wishFor({
      request: 'ReqFairyEggRefresh',
      contents: '',
      answer: 'RespFairyEgg',
      isAnswer: ({ lucky }) => lucky !== known,
      isPurchase: true,
      send: () => GNet.sendMsg('ReqFairyEggRefresh', { refresh_index }),
    })
  }

  /** `hatch_index` is the place of the egg, from 0. */
  static reqFairyEggHatch(hatch_index: number) {
    return this.buy('ReqFairyEggHatch', 'RespFairyEggHatch', { hatch_index })
  }

  static reqFairySetOut(id: number) {
    this.send('ReqFairySetOut', { id })
  }

  static reqFairyRelease(id: number) {
    this.once('ReqFairyRelease', 'RespFairyRemove', { id })
  }

  static reqFairyLevelup(id: number) {
    this.ask('ReqFairyLevelup', 'RespFairy', { id }, isAbout(id))
  }

  /** `cost_fairy` are the ids of the fairies that the rank-up consumes. */
  static reqFairyUpgrade(id: number, cost_fairy: number[]) {
    return this.ask('ReqFairyUpgrade', 'RespFairy', { id, cost_fairy }, isAbout(id))
  }

  static reqFairyTeamActive(id: number) {
    this.once('ReqFairyTeamActive', 'RespFairyInfo', { id })
  }

  static reqFairyLaborInfo() {
    this.send('ReqFairyLaborInfo')
  }

  static reqFairyLaborGain() {
    this.once('ReqFairyLaborGain', 'RespFairyLaborInfo')
  }

  /** `fairy_id` 0 empties the slot. */
  static reqFairyLaborSet(index: number, fairy_id: number) {
    this.send('ReqFairyLaborSet', { index, fairy_id })
  }
}
