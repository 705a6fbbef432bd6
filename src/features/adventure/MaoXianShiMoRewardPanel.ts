/*
 * Shows the goods of the stage gift and the extra rewards saved up so far, and starts the
 * purchase. Whether it is bought is read from the normal group's data at each use, so nothing has
 * to be kept in step here. After a purchase, the event brings the panel up to date.
 */
import { MaoXianShiMoRewardPanelUI } from '#gen/ui/MaoXian'
import { noticeText } from '../../common/notice'
import { priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { currentStage, giftShop, groupData, normalGroup, savedGift } from './stages'

/** Sells the stage gift: a single purchase that adds extra rewards to the stages. */
export class MaoXianShiMoRewardPanel extends PanelBase<MaoXianShiMoRewardPanelUI> {
  static view = MaoXianShiMoRewardPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_buy, this.buy)
    this.onEvent('EVENT_MAOXIAN_SHIMOREWARDBUY', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private get isBought() {
    return groupData(normalGroup).gift_bought > 0
  }

  private refresh() {
    const { lbl_stage, ls_reward, nd_reward, btn_buy } = this.baseui
    const { isBought } = this
    const { row } = currentStage(normalGroup)
    const gift = giftShop()
    lbl_stage.setVar('stage', row.chapter).setVar('order', row.order).flushVars()
    ls_reward.show(gift.goods, (icon, item) => {
      icon.setInfo(item)
      icon.setGetted(isBought)
    })
    // The count is 0 until the player has passed the first gift stage.
    nd_reward.setInfo(savedGift())
    nd_reward.setStage(0)
    btn_buy.grayed = isBought
    btn_buy.title = isBought ? noticeText(notices.taken) : priceText(gift)
  }

  private buy() {
    // The button is merely grayed after the purchase, so a second one is prevented here.
    if (!this.isBought) GData.myStoreDataPool.reqStoreBuy(giftShop().id)
  }
}
