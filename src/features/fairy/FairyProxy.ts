import type { RespFairy } from '#gen/proto'
import { wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'

/** Rows of FairyRefresh. */
export enum EggRefresh {
  NORMAL = 1,
  SUPER,
}

const isAbout =
  (id: number) =>
  ({ fairy_bag }: RespFairy) =>
    fairy_bag.some(fairy => fairy.id === id)

export class FairyProxy extends BaseProxy {
  /** Of either kind one at a time: nobody sends away eggs that he hasn't seen. */
  static reqFairyEggRefresh(refresh_index: EggRefresh) {
    return wishFor({
      request: 'ReqFairyEggRefresh',
      contents: '',
      answer: 'RespFairyEgg',
      isPurchase: true,
      send: () => GNet.sendMsg('ReqFairyEggRefresh', { refresh_index }),
    })
  }

  /** By its place among the eggs, from 0. */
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

  /** With the fairies that it takes. */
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

  /** 0 empties the slot. */
  static reqFairyLaborSet(index: number, fairy_id: number) {
    this.send('ReqFairyLaborSet', { index, fairy_id })
  }
}
