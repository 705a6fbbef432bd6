import { BaseProxy } from '../../net/BaseProxy'

/** Rows of FairyRefresh. */
export enum EggRefresh {
  NORMAL = 1,
  SUPER,
}

/** What costs something waits for the answer to the last one. */
export class FairyProxy extends BaseProxy {
  static reqFairyEggRefresh(refresh_index: EggRefresh) {
    this.ask('ReqFairyEggRefresh', 'RespFairyEgg', { refresh_index })
  }

  /** By its place among the eggs, from 0. */
  static reqFairyEggHatch(hatch_index: number) {
    return this.ask('ReqFairyEggHatch', 'RespFairyEggHatch', { hatch_index })
  }

  static reqFairySetOut(id: number) {
    this.send('ReqFairySetOut', { id })
  }

  static reqFairyRelease(id: number) {
    this.send('ReqFairyRelease', { id })
  }

  static reqFairyLevelup(id: number) {
    this.ask('ReqFairyLevelup', 'RespFairy', { id })
  }

  /** With the fairies that it takes. */
  static reqFairyUpgrade(id: number, cost_fairy: number[]) {
    this.send('ReqFairyUpgrade', { id, cost_fairy })
  }

  static reqFairyTeamActive(id: number) {
    this.send('ReqFairyTeamActive', { id })
  }

  static reqFairyLaborInfo() {
    this.send('ReqFairyLaborInfo')
  }

  static reqFairyLaborGain() {
    this.send('ReqFairyLaborGain')
  }

  /** 0 empties the slot. */
  static reqFairyLaborSet(index: number, fairy_id: number) {
    this.send('ReqFairyLaborSet', { index, fairy_id })
  }
}
