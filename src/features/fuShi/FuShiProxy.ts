import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'
import { notices } from '../../tables'

export class FuShiProxy extends BaseProxy {
  /** Activates a rune or levels it up. The next level waits for the answer to this one. */
  static reqRuneLevelUp(rune_id: number) {
    this.ask('ReqRuneLevelUp', 'RespRune', { rune_id }, ({ runes }) => runes.some(({ id }) => id === rune_id))
  }

  /** Equips a rune in the first slot that is free when the request is sent. */
  static reqRuneWear(rune_id: number) {
    return wishFor({
      request: 'ReqRuneEquip',
      contents: `${rune_id}`,
      answer: 'RespEquipedRune',
      send() {
        const slot = GData.myFuShiDataPool.getEmptySlot()
        if (slot < 0) GFun.showMessageNotice(notices.noRuneSlot)
        return slot >= 0 && GNet.sendMsg('ReqRuneEquip', { rune_id, slot })
      },
    })
  }

  static reqRuneTakeOff(slot: number) {
    return this.ask('ReqRuneEquip', 'RespEquipedRune', { rune_id: 0, slot })
  }
}
