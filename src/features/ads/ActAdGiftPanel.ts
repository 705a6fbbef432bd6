import { ActAdGiftPanelUI } from '#gen/ui/ActivityDaily'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { apkShowAd } from '../../platform/ads'
import { configNumber, notices } from '../../tables'
import { AdsProxy } from './AdsProxy'

/** Pages of `c1`. */
const Level = { some: 0, last: 1 } as const
/** Result of `apkShowAd` for an ad that the player has closed early. Other results differ by host. */
const closedEarly = 0

/** The gift of the home screen's fairy: a reward for watching an ad, which grows with the number of ads watched. */
export class ActAdGiftPanel extends PanelBase<ActAdGiftPanelUI> {
  static view = ActAdGiftPanelUI
  /** Uid of a player who has watched an ad but not received its gift, as the connection was lost. */
  private owedTo = 0

  override initView() {
    new FigurePreview(this.baseui.nd_fairy).show('xiayouling')
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_get, this.watch)
    this.onEvent('EVENT_ACT_AD', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    this.everySecond(this.showPause)
  }

  private get row() {
    return GData.myAdsDataPool.getCurAdGiftCfg()
  }

  private refresh() {
    const { c1, lbl_level, progress_exp, lbl_count, ls_reward, lbl_card } = this.baseui
    const { id, ad_id, reward } = this.row
    const { watched, needed } = GData.myAdsDataPool.getCurLevelAdNum()
    c1.page = needed ? Level.some : Level.last
    lbl_level.setVar('value', id).flushVars()
    progress_exp.max = needed
    progress_exp.value = watched
    lbl_count
      .setVar('value', GData.myAdsDataPool.getAdDataById(ad_id).ad_num)
      .setVar('max', configNumber('adGiftsADay'))
      .flushVars()
    ls_reward.show(reward, (icon, item) => icon.setInfo(item))
    lbl_card.visible = !GData.myAdsDataPool.isCardSkipAd()
    this.showPause()
  }

  private get isPausing() {
    const { cooldown } = GData.myAdsDataPool.getAdDataById(this.row.ad_id)
    return !GData.myAdsDataPool.isCardSkipAd() && GServer.getCountDown(cooldown) > 0
  }

  private showPause() {
    this.baseui.btn_get.grayed = this.isPausing
  }

  private watch() {
    if (this.isPausing) GFun.showMessageNotice(notices.adPauses)
    else if (this.owedTo === GData.myUserInfoPool.uid || GData.myAdsDataPool.isCardSkipAd()) this.take()
    else
      apkShowAd(
        result => result !== closedEarly && this.take(),
        GData.aaa.sADDataPool.getLine(this.row.ad_id)!.function,
      )
  }

  private async take() {
    this.owedTo = GData.myUserInfoPool.uid
    if (!(await AdsProxy.reqActDailyGift(this.row.ad_id))) return
    this.owedTo = 0
    GEvent.dispatch('EVENT_MAINHUD_AD_GIFT_CLOSE')
    this.removeSelf()
  }
}
