/*
 * Draws one slot of the treasure house and lets the player sell its artifact or put the find in
 * its place. `setInfo` stores the type, slot and entry that `sell` and `putIn` work on later. Both
 * note the slot in the pool with `rememberSale` before their request goes out, and neither changes
 * the display itself.
 */
import { TreasureLibArtifactItemUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { artifactAttributes, notices } from '../../tables'
import { questionAbout } from './kinds'
import type { ArtifactEntry } from './MyTreasureDataPool'
import { TreasureProxy } from './TreasureProxy'

/** The power that an artifact gives the hero. */
const powerOf = ({ msg }: ArtifactEntry) => CommonFunction.calcAttrScore(artifactAttributes(msg ? [msg] : []))

/** A slot of the treasure house, with the artifact in it. */
export class TreasureLibArtifactItem extends TreasureLibArtifactItemUI {
  private type = 0
  private slot = 0
  /**
   * For an empty slot the entry exists but has no `cfg` and `msg`. `setInfo` must run before a tap
   * can be handled.
   */
  private entry!: ArtifactEntry

  override onCreate() {
    this.btn_sell.on('tap', () => GView.isRead && this.sell())
    this.btn_set.on('tap', () => GView.isRead && this.putIn())
  }

  /** With `isPlacing`, the slot has a button to put the find there. */
  setInfo(type: number, slot: number, entry: ArtifactEntry, isPlacing = false) {
    Object.assign(this, { type, slot, entry })
    const pool = GData.myTreasureDataPool
    const { cfg, msg } = entry
    // Slots count from 0: with 3 open slots, 0 to 2 can be used and 3 is the first locked one.
    const isLocked = slot >= pool.openSlots(type)
    this.nd_icon.setInfo(slot, entry, false, false, true)
    this.nd_icon.c4.page = isLocked ? 1 : 0
    this.c1.page = msg ? 1 : 0
    this.c2.page = isPlacing ? 1 : 0
    this.lbl_power.setVar('value', powerOf(entry)).flushVars()
    this.c3.page = isLocked ? 1 : 0
    this.btn_set.title = msg ? '替 换' : '放 入'
    if (isLocked) this.lbl_lock.setVar('value', pool.levelForSlot(type, slot)).flushVars()
    // Stays before the early return, so that an empty slot gets an empty list and loses the lines
    // of an earlier artifact. The callback, which needs `msg`, then doesn't run.
    this.ls_attr.show(cfg?.max_attr ?? [], (row, attribute) => row.setArtifact(attribute, msg!.flawless))
    if (!cfg || !msg) return
    this.lbl_Artifact.setVar('value', cfg.name).flushVars()
    this.lbl_Artifact.color = CommonFunction.getQualityColor(cfg.quality)
    // `flawless` is stored in hundredths, so 9550 is shown as 95.50.
    this.lbl_flawless.setVar('value', (msg.flawless / 100).toFixed(2)).flushVars()
  }

  /** Shows the find itself, above the slots. */
  showFind(find: ArtifactEntry) {
    // The find has no slot yet, so 0 stands in for drawing. The page is set afterwards because
    // `setInfo` sets `c2` too.
    this.setInfo(find.cfg!.treasure_type, 0, find)
    this.c2.page = 2
  }

  private sell() {
    const { cfg, msg } = this.entry
    this.rememberSale()
    GFun.ask(
      noticeText(notices.sellTreasureQuestion, {
        name: cfg!.name,
        val1: GData.myTreasureDataPool.salePrice(cfg!),
      }),
      () => TreasureProxy.reqTreasureArtifactSell(msg!.artifact_id),
      questionAbout(cfg!, ComfirmType.TREASURESELL),
    )
  }

  /** Puts the find into this slot. The artifact that was there is sold. */
  private putIn() {
    // Read from the pool at tap time, since the find may have been decided about after the row was
    // drawn. Without a find the tap does nothing.
    const { cfg, msg } = GData.myTreasureDataPool.newArtifactData
    const find = msg?.artifact
    if (!cfg || !find) return
    // Kept as a function, so the slot is noted and the request sent only when no question is
    // needed or the player has agreed.
    const putIn = () => {
      this.rememberSale()
      TreasureProxy.reqTreasureArtifactPutin(find.artifact_id, this.slot)
    }
    const old = this.entry.cfg
    const [power, oldPower] = [powerOf({ cfg, msg: find }), powerOf(this.entry)]
    // An empty slot, or a find at least as good in both power and quality, needs no question. A
    // find with power 500 and quality 4 against 450 and 5 asks, because the quality drops; equal
    // values on both sides don't.
    if (!old || (power >= oldPower && cfg.quality >= old.quality)) return putIn()
    GFun.ask(
      noticeText(notices.swapTreasureQuestion, { name: cfg.name, power, oldName: old.name, oldPower }),
      putIn,
    )
  }

  private rememberSale() {
    GData.myTreasureDataPool.sellLibInfo = { index: this.type, slot: this.slot }
  }
}
