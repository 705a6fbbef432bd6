import { BaseProxy } from '../../net/BaseProxy'

export class FuShiProxy extends BaseProxy {
  /** Activates a rune, or raises it by a level. The next level waits for this one. */
  static reqRuneLevelUp(rune_id: number) {
    this.ask('ReqRuneLevelUp', 'RespRune', { rune_id })
  }

  /** 0 empties the slot. */
  static reqRuneEquip(rune_id: number, slot: number) {
    this.send('ReqRuneEquip', { rune_id, slot })
  }
}
