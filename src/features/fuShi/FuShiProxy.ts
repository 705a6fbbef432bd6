import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'
import { notices } from '../../tables'

export class FuShiProxy extends BaseProxy {
  /** Activates a rune, or raises it by a level. The next level waits for this one. */
  static reqRuneLevelUp(rune_id: number) {
    this.ask('ReqRuneLevelUp', 'RespRune', { rune_id }, ({ runes }) => runes.some(({ id }) => id === rune_id))
  }

  /** Puts a rune into the first slot that is free when its turn comes. */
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
