/*
 * Lets the player pick a fairy for the slot that is passed on opening. The choices are collected
 * once at that moment, a tap only marks one of them by its index, and nothing is requested before
 * the confirm button is tapped.
 */
import { FairyChoosePanelUI } from '#gen/ui/Fairy'
import type { FairyEntry, IconFairy } from '../../common/icons/IconFairy'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { notices } from '../../tables'
import { FairyProxy } from './FairyProxy'

/**
 * Must differ from 0, which is the index of the choice that empties the slot.
 */
const nobodyYet = -1

/** Chooses the fairy who works in a slot, or empties it. */
export class FairyChoosePanel extends PanelBase<FairyChoosePanelUI> {
  static view = FairyChoosePanelUI
  private slot = 0
  private choices: (FairyEntry | null)[] = []
  private chosen = nobodyYet

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, ls_fairy } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onTap(btn_confirm, this.confirm)
    this.onItem(ls_fairy, this.choose)
  }

  override beforeAdd(slot: number) {
    this.slot = slot
    // The leading null is the choice to empty the slot, so the fairies without a job start at
    // index 1.
    this.choices = [null, ...GData.myFairyDataPool.fairyOwnList.filter(({ dispach }) => !dispach)]
    this.chosen = nobodyYet
    this.show()
    this.baseui.ls_fairy.scrollTo(0)
  }

  private show() {
    this.baseui.ls_fairy.show(this.choices, (icon, entry, index) =>
      icon.setChooseInfo(index, entry, index === this.chosen),
    )
  }

  private choose({ data: icon }: UIEvent<IconFairy>) {
    this.chosen = icon.chooseIndex
    this.show()
  }

  private confirm() {
    if (this.chosen === nobodyYet) return void GFun.showMessageNotice(notices.chooseFairy)
    // Index 0 holds null and therefore sends the id 0, while index 2 sends the id of the second
    // idle fairy.
    FairyProxy.reqFairyLaborSet(this.slot, this.choices[this.chosen]?.msg?.id ?? 0)
    this.removeSelf()
  }
}
