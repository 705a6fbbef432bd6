import { TreasureLibArtifactItemUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import type { ArtifactEntry } from './MyTreasureDataPool'
import { TreasureProxy } from './TreasureProxy'

/** A slot of the treasure house, with what lies in it. */
export class TreasureLibArtifactItem extends TreasureLibArtifactItemUI {
  private type = 0
  private slot = 0
  private entry!: ArtifactEntry

  override onCreate() {
    this.btn_sell.on('tap', this.sell, this)
    this.btn_set.on('tap', this.putIn, this)
  }

  /** With `isPlacing` the slot takes the player's find. */
  setInfo(type: number, slot: number, entry: ArtifactEntry, isPlacing = false) {
    Object.assign(this, { type, slot, entry })
    const pool = GData.myTreasureDataPool
    const { cfg, msg } = entry
    const isLocked = slot >= pool.openSlots(type)
    this.nd_icon.setInfo(slot, entry, false, false, true)
    this.nd_icon.c4.page = isLocked ? 1 : 0
    this.c1.page = msg ? 1 : 0
    this.c2.page = isPlacing ? 1 : 0
    this.c3.page = isLocked ? 1 : 0
    this.btn_set.title = msg ? '替 换' : '放 入'
    if (isLocked) this.lbl_lock.setVar('value', pool.levelForSlot(type, slot)).flushVars()
    this.ls_attr.show(cfg?.max_attr ?? [], (row, attribute) => row.setArtifact(attribute, msg!.flawless))
    if (!cfg || !msg) return
    this.lbl_Artifact.setVar('value', cfg.name).flushVars()
    this.lbl_Artifact.color = CommonFunction.getQualityColor(cfg.quality)
    this.lbl_flawless.setVar('value', (msg.flawless / 100).toFixed(2)).flushVars()
  }

  private sell() {
    const { cfg, msg } = this.entry
    this.rememberSale()
    GFun.ask(
      noticeText(266, { val1: cfg!.price[0]!.count }),
      () => TreasureProxy.reqTreasureArtifactSell(msg!.artifact_id),
      ComfirmType.TREASURESELL,
    )
  }

  /** What lies here is sold. */
  private putIn() {
    const find = GData.myTreasureDataPool.newArtifactData.msg?.artifact
    if (!find) return
    this.rememberSale()
    TreasureProxy.reqTreasureArtifactPutin(find.artifact_id, this.slot)
  }

  private rememberSale() {
    GData.myTreasureDataPool.sellLibInfo = { index: this.type, slot: this.slot }
  }
}
