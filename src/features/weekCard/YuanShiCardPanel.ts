import { YuanShiCardPanelUI } from '#gen/ui/YuanShi'
import { noticeText } from '../../common/notice'
import { priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { daySeconds } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configItem, notices, weekCardGoods } from '../../tables'
import { WeekCardProxy } from './WeekCardProxy'

/** The week card: a daily gift for everybody, and a better one for owners of the card. */
export class YuanShiCardPanel extends PanelBase<YuanShiCardPanelUI> {
  static view = YuanShiCardPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_YUANSHI_WEEKCARD_FREE, this.baseui.nd_free.img_red)
  }

  override addListeners() {
    const { btn_close, btn_buy, btn_get, nd_free } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, () => GData.myStoreDataPool.reqStoreBuy(weekCardGoods))
    this.onTap(btn_get, () => this.card?.today_reward || WeekCardProxy.reqWeekCardDay())
    this.onTap(nd_free, () => this.card?.daily_reward || WeekCardProxy.reqWeekCardDaily())
    this.onEvent('EVENT_WEEKCARD_UPDATE', this.redraw)
  }

  override beforeAdd() {
    this.redraw()
  }

  private get card() {
    return GData.myWeekCardDataPool.weekCardData
  }

  private redraw() {
    const { card } = this
    if (!card) return this.removeSelf()
    const { c1, c2, ls_reward_buy, ls_reward_day, btn_buy, btn_get, lbl_desc, nd_free } = this.baseui
    const goods = GData.aaa.sShopDataPool.getLine(weekCardGoods)!
    // The days count from the purchase.
    const day = card.bought ? Math.floor((GServer.systemTime - card.start_time) / daySeconds) + 1 : 1
    // The card has expired, so the button for its gift now sells a new one. Taps are ignored for a moment, as the
    // player may not have noticed.
    if (this.layer && c1.page && !card.bought) GView.surprise(this.baseui)
    c1.page = card.bought
    c2.page = card.today_reward
    ls_reward_buy.show(goods.goods, (icon, item) => icon.setInfo(item))
    btn_buy.title = priceText(goods)
    btn_get.title = noticeText(card.today_reward ? notices.taken : notices.take)
    btn_get.grayed = !!card.today_reward
    lbl_desc.setVar('value', day).flushVars()
    nd_free.setInfo(configItem('stoneCardGift'), !!card.daily_reward)
    const reward = GData.myWeekCardDataPool.getCurWeekCardReward(day)?.reward
    if (reward) ls_reward_day.show(reward, (icon, item) => icon.setInfo(item))
    GRedPoint.check(RedPoint.MODULE_YUANSHI_WEEKCARD)
  }
}
