import type { ActMonthCardData, AdData, RespActMonthCard, RespAd } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { AdType, adGift, CardType, FunctionUnLockType } from '../../tables'
import { AdsProxy } from './AdsProxy'

/** Ads that the player may watch for a reward, and the cards that replace watching them. */
export class MyAdsDataPool implements PlayerPool {
  /** At most one entry per row of the `AD` table. */
  curAdData: AdData[] = []
  /** At most one entry per card. A card may have expired since the login. */
  cardDatas: ActMonthCardData[] = []

  init() {
    this.curAdData = []
    this.cardDatas = []
  }

  onRespAd({ ads }: RespAd) {
    for (const ad of ads) {
      const at = this.curAdData.findIndex(({ id }) => id === ad.id)
      this.curAdData.splice(at < 0 ? this.curAdData.length : at, 1, ad)
    }
  }

  /** For an ad that the player has never watched, returns the defaults from its row. */
  getAdDataById(id: number): AdData {
    const { daily_free = 0, cd = 0 } = GData.aaa.sADDataPool.getLine(id) ?? {}
    const unseen = { id, free_num: daily_free, ad_num: 0, cooldown: cd, watched_num: 0 }
    return this.curAdData.find(ad => ad.id === id) ?? unseen
  }

  /** How often the player can still watch the ad today. */
  leftOf(id: number): number {
    const { daily_limit = 0 } = GData.aaa.sADDataPool.getLine(id) ?? {}
    return Math.max(0, daily_limit - this.getAdDataById(id).ad_num)
  }

  // --- cards

  onRespActMonthCard({ data }: RespActMonthCard) {
    const isNew = ({ card_id }: ActMonthCardData) => data.some(card => card.card_id === card_id)
    this.cardDatas = [...this.cardDatas.filter(card => !isNew(card)), ...data]
  }

  get cardCfg() {
    return GData.aaa.sActMonthlyCardDataPool.getLines()
  }

  /** The `Shop` rows that sell the cards, in the order of `cardCfg`. */
  get cardShopDatas() {
    return this.cardCfg.map(({ shop_id }) => GData.aaa.sShopDataPool.getLine(shop_id)!)
  }

  /** Whether the player gets the rewards of ads without watching them. */
  isCardSkipAd(): boolean {
    return !!this.runningCard(CardType.MONTH) || !!this.runningCard(CardType.FOREVER)
  }

  /** Whether a card raises the limit of arena tickets. */
  isCardJJCNumAdd(): boolean {
    return !!this.runningCard(CardType.FOREVER)
  }

  /** The player's card if it hasn't expired. The deadline -1 means never. */
  runningCard(id: number): ActMonthCardData | undefined {
    return this.cardDatas.find(
      ({ card_id, deadline }) => card_id === id && (deadline === -1 || GServer.getCountDown(deadline) > 0),
    )
  }

  /** Claims today's gift of a card. */
  reqActMonthCard(card: number) {
    AdsProxy.reqActMonthCard(card)
  }

  // --- the fairy with the daily gift

  /** Remaining visits of the fairy today. */
  get todayNum(): number {
    return this.leftOf(AdType.DAILY_FREE_AD)
  }

  /** The gift for the next ad. Its key is the player's gift level, which rises with the number of ads watched. */
  getCurAdGiftCfg() {
    return adGift(ad => this.getAdDataById(ad).watched_num)
  }

  /** Ads watched on the current gift level, and ads needed to complete it; 0 on the last level. */
  getCurLevelAdNum(): { watched: number; needed: number } {
    const { id, ad_id, time } = this.getCurAdGiftCfg()
    const before = GData.aaa.sActDailyBenefitsDataPool.getLine(id - 1)?.time ?? 0
    return { watched: this.getAdDataById(ad_id).watched_num - before, needed: Math.max(0, time - before) }
  }

  /** `before` and `now` are levels of the hero. */
  onLvUpPopAdGift(before: number, now: number) {
    const opensAt = GData.aaa.sUnlockDataPool.getLine(FunctionUnLockType.ACT_DAILY)?.level
    if (now !== before && now === opensAt) GEvent.dispatch('EVENT_AD_POP')
  }
}
