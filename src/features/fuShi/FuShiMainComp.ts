/*
 * Draws the rune slots and the sorted list of all runes, and opens a rune's panel on a tap. The
 * tap handlers are attached once in onCreate, while setInfo runs for every redraw. The two share
 * the spare rune: setInfo chooses it and a tap on an empty slot's plus reads it, so the handlers
 * need no renewal.
 */
import { FuShiMainCompUI } from '#gen/ui/FuShi'
import type { IconFuShi } from '../../common/icons/IconFuShi'
import { RuneLook, RuneStatus } from '../../common/icons/runeStates'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import type { UIEvent } from '../../engine/ui'
import { notices, type Row } from '../../tables'

/**
 * An equipped rune looks like an owned one; setUsed is what sets it apart in the list.
 */
const looks = {
  [RuneStatus.MISSING]: RuneLook.MISSING,
  [RuneStatus.OWNED]: RuneLook.OWNED,
  [RuneStatus.CAN_ACTIVATE]: RuneLook.CAN_ACTIVATE,
  [RuneStatus.CAN_LEVEL_UP]: RuneLook.CAN_LEVEL_UP,
  [RuneStatus.EQUIPED]: RuneLook.OWNED,
}

/**
 * Does nothing without a row, so an icon that holds no rune can be tapped without effect.
 */
const openRune = (row?: Row<'Rune'> | null) => row && GView.showUI('FuShiLevelUpPanel', { param: row })

/** The four slots and the list of all runes. */
export class FuShiMainComp extends FuShiMainCompUI {
  /** A rune for an empty slot: one that the player owns or can activate. */
  private spare?: Row<'Rune'>

  /**
   * The order matters: the index here is the slot number used in equipedRune and slotLevels.
   */
  private get slots() {
    return [
      { icon: this.nd_fushi0, plus: this.img_add0, lock: this.btn_lock0 },
      { icon: this.nd_fushi1, plus: this.img_add1, lock: this.btn_lock1 },
      { icon: this.nd_fushi2, plus: this.img_add2, lock: this.btn_lock2 },
      { icon: this.nd_fushi3, plus: this.img_add3, lock: this.btn_lock3 },
    ]
  }

  override onCreate() {
    this.ls_item.on('item', ({ data: icon }: UIEvent<IconFuShi>) => openRune(icon.staticFuShiData))
    for (const [slot, { icon, plus, lock }] of this.slots.entries()) {
      plus.on('tap', () => {
        if (this.spare) openRune(this.spare)
        else GFun.showMessageNotice(notices.noSpareRune)
      })
      icon.on('tap', () => openRune(icon.staticFuShiData))
      lock.on('tap', () => {
        GFun.showMessage(
          noticeText(notices.opensAtHeroLevel, { value: GData.myFuShiDataPool.slotLevels[slot]! }),
        )
      })
    }
  }

  setInfo() {
    const pool = GData.myFuShiDataPool
    // The first closed slot gives the number of open ones, provided the slot levels rise in order.
    // If slots 2 and 3 are closed, open is 2; if none is, findIndex returns -1 and open is 4.
    const closed = this.slots.findIndex((_, slot) => !pool.checkUnLock(slot))
    const open = closed < 0 ? this.slots.length : closed
    this.c1.page = open
    for (const [slot, { icon, plus }] of this.slots.entries()) {
      const id = pool.equipedRune[slot]
      icon.visible = !!id
      // The plus appears on a slot that is both empty and open.
      plus.visible = !id && slot < open
      icon.setJiHuStatus(RuneLook.OWNED)
      icon.setInfo((id && pool.getFuShiInfoById(id)) || null, null, false)
    }

    // Sorts by falling status: equipped 5, can level up 4, can be activated 3, owned 2, missing 1.
    // Equal ones follow by higher quality, then lower id. getRuneStatus returns a new array, so
    // sorting in place does not disturb the table.
    const runes = pool
      .getRuneStatus()
      .sort((a, b) => b.status - a.status || b.cfg.quality - a.cfg.quality || a.cfg.id - b.cfg.id)
    const isSpare = ({ msg, status }: (typeof runes)[number]) => !!msg && status !== RuneStatus.EQUIPED
    // Any owned rune that is not equipped goes before one that must be activated first, although
    // CAN_ACTIVATE sorts above OWNED.
    this.spare = (runes.find(isSpare) ?? runes.find(({ status }) => status === RuneStatus.CAN_ACTIVATE))?.cfg
    this.ls_item.show(runes, (icon, { cfg, msg, status }) => {
      icon.setJiHuStatus(looks[status])
      icon.setUsed(status === RuneStatus.EQUIPED)
      icon.showName(true)
      icon.setInfo(msg ?? null, cfg, false, status)
    })
  }
}
