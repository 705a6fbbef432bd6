/*
 * Runs a panel with two tabs, one for gift packs and one for the card with its trial. The data
 * pools hold the state, and events and a one-second timer redraw from them. `card1.page` also
 * serves as the state last drawn: `showCard` sets it, `onSecond` compares it with the pool to
 * notice an expiry, and `onCard` uses it to choose the request.
 */
import { TreasureCardPanelUI } from '#gen/ui/Treasure'
import { smallPicture } from '../../common/icons/pictures'
import { noticeText } from '../../common/notice'
import { type Goods, priceText, soldOutLast } from '../../common/offers'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { AdType, CardType, notices } from '../../tables'

/**
 * Pages of `c1`. The second argument on opening picks one of them.
 */
enum Tab {
  GIFTS,
  CARD,
}
/** Pages of `c2`: the card with its trial, or the card alone. */
enum View {
  TRIAL,
  CARD,
}
/**
 * Pages of `card1`, which also decide what a tap on the card's button does.
 */
enum Card {
  BUY,
  CLAIM,
  CLAIMED,
}

const timer = 'TreasureCardPanelCountDown'

/** The privilege card with its trial, and gift packs for hunters. */
export class TreasureCardPanel extends PanelBase<TreasureCardPanelUI> {
  static view = TreasureCardPanelUI
  /**
   * The order is fixed on opening. Later redraws use this same array, so a pack that sells out
   * meanwhile keeps its place.
   */
  private packs: Goods[] = []

  override addListeners() {
    const { btn_close, btn_month, btn_ad, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_month, this.onCard)
    this.onTap(btn_ad, () => GData.myStoreDataPool.reqStoreBuy(0, 1, AdType.TREASURE_AUTO))
    this.onChange(c1, this.showTab)
    this.onEvent('EVENT_CARD_REFRESHUI', this.showCard)
    this.onEvent('EVENT_ACT_AD', this.showCard)
    this.onEvent('EVENT_TREASURELIB_REFRESH', this.showCard)
    this.onEvent('EVENT_STORE_INFO', this.showGifts)
  }

  override beforeAdd(_: unknown, page = Tab.GIFTS) {
    this.packs = soldOutLast(GData.myTreasureDataPool.GiftShopData)
    this.baseui.c1.page = page
    // Called directly, so the tab is drawn even if `c1` already had this page and reports no
    // change.
    this.showTab()
    GTime.addTimerEvent(timer, 1000, this, this.onSecond)
  }

  override onRemoved() {
    GTime.removeTimerEvent(timer)
  }

  private showTab() {
    if (this.baseui.c1.page === Tab.CARD) this.showCard()
    else this.showGifts()
  }

  // --- gift packs

  private showGifts() {
    this.baseui.ls_gift.show(this.packs, (row, pack) => row.setInfo(pack))
  }

  // --- the card

  private get row() {
    return GData.aaa.sActMonthlyCardDataPool.getLine(CardType.TREASURE)!
  }

  /** The player's card if it hasn't expired. */
  private get card() {
    return GData.myAdsDataPool.runningCard(CardType.TREASURE)
  }

  /**
   * What remains of the trial. Without library data the end time counts as 0.
   */
  private get trialLeft() {
    return GServer.getCountDown(GData.myTreasureDataPool.TreasureLib?.ad_auto_time ?? 0)
  }

  private showCard() {
    const ui = this.baseui
    const { card } = this
    const { reward, daily_reward, shop_id } = this.row
    // The first place shows the reward of the purchase, the other two the daily rewards. A list
    // may be too short to fill its places; the loop then empties the picture and the text, so
    // nothing stays from an earlier draw.
    const rewards = [
      [ui.nd_item1, ui.lbl_reward1, reward[0]],
      [ui.nd_item2, ui.lbl_reward2, daily_reward[0]],
      [ui.nd_item3, ui.lbl_reward3, daily_reward[1]],
    ] as const
    for (const [picture, label, item] of rewards) {
      picture.url = item ? smallPicture(GData.myBagInfoPool.getItemStaticInfo(item)) : ''
      label.text = item?.count ?? ''
    }
    const state = !card ? Card.BUY : card.today_dealed ? Card.CLAIMED : Card.CLAIM
    // The card has expired, and its button changes to a purchase. The player may not have noticed.
    if (this.layer && ui.card1.page !== Card.BUY && state === Card.BUY) GView.surprise(this.gui)
    // Must follow the check above, which compares the page shown so far with the new state.
    ui.card1.page = state
    ui.btn_month.title =
      state === Card.BUY
        ? priceText(shop_id)
        : noticeText(state === Card.CLAIM ? notices.take : notices.taken)

    const { daily_limit } = GData.aaa.sADDataPool.getLine(AdType.TREASURE_AUTO)!
    const left = GData.myAdsDataPool.leftOf(AdType.TREASURE_AUTO)
    ui.lbl_num.setVar('num', left).setVar('max', daily_limit).flushVars()
    this.showTimes()
  }

  /**
   * Redraws the whole card only when it has just expired; other ticks update the times alone.
   * `showCard` then sets the page to `BUY`, so the next tick no longer sees an expiry.
   */
  private onSecond() {
    const { c1, card1 } = this.baseui
    const hasExpired = card1.page !== Card.BUY && !this.card
    if (c1.page === Tab.CARD && hasExpired) this.showCard()
    else this.showTimes()
  }

  private showTimes() {
    const { lbl_count1, lbl_time, c2, c3 } = this.baseui
    // Without a running card this is 0, which selects the text about how long a card lasts instead
    // of a countdown.
    const left = this.card ? GServer.getCountDown(this.card.deadline) : 0
    lbl_count1.text = left
      ? noticeText(notices.timeLeft, { value: TimeTool.formatTime4(left) })
      : noticeText(notices.lastsAMonth)
    const isTrying = this.trialLeft > 0
    // A running trial counts even when its ad was the last one. With no ads left and time still on
    // the countdown, the trial page stays until the time is up, unless the player has a card.
    const canTry = isTrying || GData.myAdsDataPool.leftOf(AdType.TREASURE_AUTO) > 0
    c2.page = canTry && !this.card ? View.TRIAL : View.CARD
    c3.page = isTrying ? 0 : 1
    // The countdown can pass zero, so it is clamped before it is formatted.
    lbl_time.setVar('value', TimeTool.formatTime3(Math.max(0, this.trialLeft))).flushVars()
  }

  private onCard() {
    // Goes by the state last drawn and not by the pool, so a tap does what the button's title
    // says. In the `CLAIMED` state nothing is sent.
    const state = this.baseui.card1.page
    if (state === Card.BUY) GData.myStoreDataPool.reqStoreBuy(this.row.shop_id)
    else if (state === Card.CLAIM) GData.myAdsDataPool.reqActMonthCard(CardType.TREASURE)
  }
}
