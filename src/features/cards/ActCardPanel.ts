/*
 * Shows one of two cards and lets the player buy it or claim its daily gift. The selected page
 * picks the table row, the row's id finds the running card, and refresh turns both into a status
 * that sets the button. The status page also serves as memory of what was last drawn: comparing it
 * with the pool reveals a card that ran out on screen. A timer checks this every second, besides
 * the card event.
 */
import { ActCardPanelUI } from '#gen/ui/ActivityDaily'
import { noticeText } from '../../common/notice'
import { priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { cardExperience, configGroups, notices } from '../../tables'

/**
 * The values are pages of the `card` controller and also indexes into cardCfg, so the order must
 * match both.
 */
enum Page {
  MONTH,
  FOREVER,
}
/**
 * The values are pages of the `status` controller, and onCard reads them back to decide what a tap
 * does.
 */
enum Status {
  BUY,
  CLAIM,
  CLAIMED,
}

/** The month card and the permanent card, one page each: their benefits, and today's gift for their owners. */
export class ActCardPanel extends PanelBase<ActCardPanelUI> {
  static view = ActCardPanelUI

  override initView() {
    const { btn_tab1, btn_tab2, lbl_exp1, lbl_exp2, lbl_tickets } = this.baseui
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_CARD1_MON, btn_tab1.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_CARD2_FOR, btn_tab2.img_red)
    for (const label of [lbl_exp1, lbl_exp2]) label.setVar('value', cardExperience).flushVars()
    lbl_tickets.setVar('value', configGroups('arenaTicketsMost')[1]![0]!).flushVars()
  }

  override addListeners() {
    const { btn_close, btn_card, card } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_card, this.onCard)
    this.onChange(card, this.refresh)
    this.onEvent('EVENT_CARD_REFRESHUI', this.update)
  }

  override beforeAdd(_: unknown, page = Page.MONTH) {
    // Must precede refresh, as row and owned depend on the selected page.
    this.baseui.card.page = page
    this.refresh()
    this.everySecond(this.showTime)
  }

  /** The row of the visible card. */
  private get row() {
    return GData.myAdsDataPool.cardCfg[this.baseui.card.page]!
  }

  private get owned() {
    return GData.myAdsDataPool.runningCard(this.row.id)
  }

  private refresh() {
    const { status, btn_card, ls_now, ls_daily } = this.baseui
    const { row, owned } = this
    // Without a running card the status is BUY. With one, a today_dealed of 0 gives CLAIM and any
    // other number CLAIMED.
    status.page = !owned ? Status.BUY : owned.today_dealed ? Status.CLAIMED : Status.CLAIM
    btn_card.title = owned
      ? noticeText(owned.today_dealed ? notices.taken : notices.take)
      : priceText(row.shop_id)
    btn_card.grayed = status.page === Status.CLAIMED
    ls_now.show(row.reward, (icon, item) => icon.setInfo(item))
    ls_daily.show(row.daily_reward, (icon, item) => icon.setInfo(item))
    GRedPoint.check(RedPoint.MODULE_ACTGIFT_CARD1, RedPoint.MODULE_ACTGIFT_CARD2)
    this.showTime()
  }

  /** Whether the card has expired while the player was looking at it. He can then buy it again. */
  private get hasEnded() {
    // True only between the expiry and the next refresh, which sets the status to BUY.
    return !this.owned && this.baseui.status.page !== Status.BUY
  }

  private update() {
    // Must come before refresh, which resets the status and with it hasEnded.
    if (this.hasEnded) GView.surprise(this.baseui)
    this.refresh()
  }

  private showTime() {
    // update calls refresh, which calls this method again. That second call finds the status at
    // BUY, so it goes on to write the text and the loop ends.
    if (this.hasEnded) return this.update()
    const { card, lbl_timer } = this.baseui
    const { owned } = this
    if (card.page === Page.FOREVER) lbl_timer.text = ''
    else
      lbl_timer.text = owned
        ? TimeTool.formatTime4(GServer.getCountDown(owned.deadline))
        : noticeText(notices.lastsAMonth)
  }

  private onCard() {
    const { page } = this.baseui.status
    // Follows the status on screen, so that a tap does what the button says. In the CLAIMED state
    // it does nothing.
    if (page === Status.BUY) GData.myStoreDataPool.reqStoreBuy(this.row.shop_id)
    else if (page === Status.CLAIM) GData.myAdsDataPool.reqActMonthCard(this.row.id)
  }
}
