import type { RespWing, RespWingBuySkin, RespWingExpAdd, RespWingSkins, RespWingUpgrade } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { enchantRow } from '../../tables'

export class MyWingDataPool implements PlayerPool {
  wingInfo: RespWing | null = null
  /** The experience from the last step. */
  wingExpAdd: RespWingExpAdd | null = null
  wingSkins: RespWingSkins = { skin: [] }
  /** The last rank-up. */
  wingRank: RespWingUpgrade | null = null
  /** Whether enchantments are attempted automatically, one after the other. */
  wingautofuling = false

  init() {
    this.wingInfo = null
    this.wingExpAdd = null
    this.wingSkins = { skin: [] }
    this.wingRank = null
    this.wingautofuling = false
  }

  onRespWing(message: RespWing) {
    this.wingInfo = message
  }

  onRespWingExpAdd(message: RespWingExpAdd) {
    this.wingExpAdd = message
  }

  onRespWingSkins(message: RespWingSkins) {
    this.wingSkins = message
  }

  onRespWingBuySkins({ skin }: RespWingBuySkin) {
    this.wingSkins = { skin: [...this.wingSkins.skin, skin] }
  }

  onRespWingUpgrade(message: RespWingUpgrade) {
    this.wingRank = message
  }

  // --- for the screens

  /** The row of the current level, or of the level `away` from it. */
  levelRow(away = 0) {
    return GData.aaa.sWingsDataPool.getLine((this.wingInfo?.level ?? 1) + away)
  }

  rankRow(away = 0) {
    return GData.aaa.sWingsRankDataPool.getLine((this.levelRow()?.rank ?? 1) + away)
  }

  /** The first slot whose next enchantment the player can pay for; -1 for none. */
  get payableSlot() {
    const levels = this.wingInfo?.inject ?? []
    return levels.findIndex((level, slot) => {
      const next = enchantRow(slot, level + 1)
      return !!next && !GData.myBagInfoPool.checkItemsEnough(next.cost)
    })
  }

  /** The skin that the player wears. */
  get skinRow() {
    return GData.aaa.sWingsSkinDataPool.getLine(this.wingInfo?.skin ?? 0)
  }

  ownsSkin(id: number) {
    return id === 0 || this.wingSkins.skin.includes(id)
  }
}
