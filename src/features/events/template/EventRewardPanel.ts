/*
 * Fills two lists from the event's pool, the prizes grouped by probability and the grand prizes
 * with their remaining numbers, when the panel opens and again on each
 * EVENT_WEEKEVENT_LOTTERYDATA.
 */
import { ActDigRewardPanelUI } from '#gen/ui/ActDig'
import { PanelBase } from '../../../core/PanelBase'
import type { EventProfile } from './EventProfile'

/** The prizes of the wheel with their probabilities, and how many grand prizes are left. */
export abstract class EventRewardPanel extends PanelBase<ActDigRewardPanelUI> {
  static view = ActDigRewardPanelUI
  protected abstract readonly event: EventProfile

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_WEEKEVENT_LOTTERYDATA', this.showPrizes)
  }

  override beforeAdd(_param?: unknown, page = 0) {
    this.baseui.c1.page = page
    this.showPrizes()
  }

  private showPrizes() {
    const { ls_item, ls_jackpot } = this.baseui
    const { pool } = this.event
    // `pro` counts hundredths of the number shown, so 1250 reads "12.50" and 5 reads "0.05".
    ls_item.show(pool.chances, (row, { pro, prizes }) => {
      row.lbl_num.setVar('value', (pro / 100).toFixed(2)).flushVars()
      row.ls_item.show(prizes, (icon, { reward }) => icon.setInfo(reward[0]!))
    })
    // A grand prize whose number has not arrived yet shows 0 left, because `getLeft` falls back to
    // 0.
    ls_jackpot.show(pool.grandPrizes, (row, prize) => {
      row.nd_item.setInfo(prize.reward[0]!)
      row.lbl_name.text = row.nd_item.staticItemData?.name ?? ''
      row.lbl_num.setVar('value', pool.getLeft(prize)).setVar('max', prize.limit).flushVars()
    })
  }
}
