import type { ActLimitedTimeGift, AdData, RespActLimitedTimeGift, RespAd } from '#gen/proto'
import { AdType, FunctionUnLockType } from '../../common/CommonConst'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { ActivityDailyProxy } from './ActivityDailyProxy'

/** The player's offers: rewarded ads, and gifts that are there for a short time. */
export class MyActDailyDataPool implements PlayerPool {
  /** At most one a row of the AD table. */
  curAdData: AdData[] = []
  /** In the order in which they came. */
  curLimitGifts: ActLimitedTimeGift[] = []
  /** The one that the offer's window shows: an index. */
  curLimitPage = 0
  /** Offers that have opened by themselves before. */
  isPop = false
  isWeekCardPop = false
  private giftsLeft = 0

  init() {
    this.curAdData = []
    this.curLimitGifts = []
    this.curLimitPage = 0
    this.isPop = false
    this.isWeekCardPop = false
    this.giftsLeft = 0
  }

  // --- rewarded ads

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

  loadNewGiftPop() {
    this.isPop = !!GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.NEW_GIFT_POP).isPop
  }

  loadWeekCardPop() {
    this.isWeekCardPop = !!GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.WEEKCARD_POP).isPop
  }

  /** The hero's level, before and now. */
  onLvUpPopAdGift(before: number, now: number) {
    const opensAt = GData.aaa.sUnlockDataPool.getLine(FunctionUnLockType.ACT_DAILY)?.level
    if (now !== before && now === opensAt) GEvent.dispatch('EVENT_AD_POP')
  }

  // --- limited gifts

  /** Tells the server that the player has run short of something. */
  sendTimelyGiftReq(event: number) {
    ActivityDailyProxy.reqActLimitedTimeGiftEvent(event)
  }

  onRespActLimitedTimeGift({ gifts }: Pick<RespActLimitedTimeGift, 'gifts'>) {
    const isNews = gifts.map(gift => this.takeGift(gift)).includes(true)
    if (isNews) GEvent.dispatch('EVENT_LIMITGIFT_POP')
  }

  /** Whether the gift is new, or stays longer. */
  private takeGift(gift: ActLimitedTimeGift): boolean {
    const at = this.curLimitGifts.findIndex(({ gift_id }) => gift_id === gift.gift_id)
    const isOver = GServer.getCountDown(gift.deadline) <= 0
    if (isOver && at >= 0) {
      this.curLimitGifts.splice(at, 1)
      this.curLimitPage = Math.max(0, at - 1)
    } else if (at >= 0) {
      this.curLimitGifts[at] = gift
    } else if (!isOver) {
      this.curLimitPage = this.curLimitGifts.push(gift) - 1
    }
    return !isOver
  }

  /** The gift that ends first. */
  getMinDeadline(): ActLimitedTimeGift | undefined {
    return this.curLimitGifts.toSorted((a, b) => a.deadline - b.deadline)[0]
  }

  removeTimeOutGift({ gift_id }: ActLimitedTimeGift) {
    this.onRespActLimitedTimeGift({ gifts: [{ gift_id, deadline: 0 }] })
  }
}

const today = () => TimeTool.getDateArray(GServer.systemTime)
