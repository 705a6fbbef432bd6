import type { ActMonthCardData, AdData, RespActMonthCard, RespAd } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { AdType, adGift, CardType, FunctionUnLockType } from '../../tables'
import { AdsProxy } from './AdsProxy'

/** The ads that the player may watch for a reward, and the cards that make it easier. */
export class MyAdsDataPool implements PlayerPool {
  /** At most one a row of the AD table. */
  curAdData: AdData[] = []
  /** At most one a card; one may have ended since the login. */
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

  /** Of an ad that the player has never watched, what its row says. */
  getAdDataById(id: number): AdData {
    const { daily_free = 0, cd = 0 } = GData.aaa.sADDataPool.getLine(id) ?? {}
    const unseen = { id, free_num: daily_free, ad_num: 0, cooldown: cd, watched_num: 0 }
    return this.curAdData.find(ad => ad.id === id) ?? unseen
  }

  /** How often it can still be watched today. */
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

  /** The goods that each of `cardCfg` is bought as. */
  get cardShopDatas() {
    return this.cardCfg.map(({ shop_id }) => GData.aaa.sShopDataPool.getLine(shop_id)!)
  }

  /** Whether the player gets what ads bring without watching them. */
  isCardSkipAd(): boolean {
    return !!this.runningCard(CardType.MONTH) || !!this.runningCard(CardType.FOREVER)
  }

  /** Whether he can keep more tickets for the arena. */
  isCardJJCNumAdd(): boolean {
    return !!this.runningCard(CardType.FOREVER)
  }

  /** A card that has not ended: one that never does has the deadline -1. */
  runningCard(id: number): ActMonthCardData | undefined {
    return this.cardDatas.find(
      ({ card_id, deadline }) => card_id === id && (deadline === -1 || GServer.getCountDown(deadline) > 0),
    )
  }

  /** Takes today's gift of a card. */
  reqActMonthCard(card: number) {
    AdsProxy.reqActMonthCard(card)
  }

  // --- the fairy with the daily gift

  /** How often the fairy with the daily gift still comes today. */
  get todayNum(): number {
    return this.leftOf(AdType.DAILY_FREE_AD)
  }

  /** What the next ad brings. Its key is the level that the player has reached with those he has watched. */
  getCurAdGiftCfg() {
    return adGift(ad => this.getAdDataById(ad).watched_num)
  }

  /** How far he is on that level, and how many ads it has; none for the last one. */
  getCurLevelAdNum(): { watched: number; needed: number } {
    const { id, ad_id, time } = this.getCurAdGiftCfg()
    const before = GData.aaa.sActDailyBenefitsDataPool.getLine(id - 1)?.time ?? 0
    return { watched: this.getAdDataById(ad_id).watched_num - before, needed: Math.max(0, time - before) }
  }

  /** The hero's level, before and now. */
  onLvUpPopAdGift(before: number, now: number) {
    const opensAt = GData.aaa.sUnlockDataPool.getLine(FunctionUnLockType.ACT_DAILY)?.level
    if (now !== before && now === opensAt) GEvent.dispatch('EVENT_AD_POP')
  }
}
