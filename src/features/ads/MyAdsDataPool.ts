import type { ActMonthCardData, AdData, RespActMonthCard, RespAd } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { AdType, FunctionUnLockType } from '../../tables'
import { AdsProxy } from './AdsProxy'

/** Keys of ActMonthlyCard. */
const [monthCard, foreverCard] = [1, 2]

/** The ads that the player may watch for a reward, and the cards that make it easier. */
export class MyAdsDataPool implements PlayerPool {
  /** At most one a row of the AD table. */
  curAdData: AdData[] = []
  /** At most one a card; one may have ended since the login. */
  cardDatas: ActMonthCardData[] = []
  private giftsLeft = 0

  init() {
    this.curAdData = []
    this.cardDatas = []
    this.giftsLeft = 0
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
    return !!this.runningCard(monthCard) || !!this.runningCard(foreverCard)
  }

  /** Whether he can keep more tickets for the arena. */
  isCardJJCNumAdd(): boolean {
    return !!this.runningCard(foreverCard)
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

  /** How often the fairy with the daily gift still comes today. The server keeps it as a note of the client. */
  get todayNum() {
    return this.giftsLeft
  }
  set todayNum(num: number) {
    this.giftsLeft = num
    GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.AD_GIFT_NUMS, { num, lastTime: today() })
  }

  /** The note has come; one of another day counts no longer. */
  loadTodayNum() {
    const { num = 0, lastTime } = GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.AD_GIFT_NUMS)
    if (String(lastTime) === String(today())) this.giftsLeft = num
    else this.todayNum = GData.aaa.sADDataPool.getLine(AdType.DAILY_FREE_AD)?.daily_limit ?? 0
  }

  /** The hero's level, before and now. */
  onLvUpPopAdGift(before: number, now: number) {
    const opensAt = GData.aaa.sUnlockDataPool.getLine(FunctionUnLockType.ACT_DAILY)?.level
    if (now !== before && now === opensAt) GEvent.dispatch('EVENT_AD_POP')
  }
}

const today = () => TimeTool.getDateArray(GServer.systemTime)
