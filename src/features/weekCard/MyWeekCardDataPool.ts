import type { RespWeekCard } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'

/** The week card for raw stones. */
export class MyWeekCardDataPool implements PlayerPool {
  /** Null before the first week, and after a week has ended. */
  weekCardData: RespWeekCard | null = null

  init() {
    this.weekCardData = null
  }

  onRespWeekCard(message: RespWeekCard) {
    this.weekCardData = message
  }

  /** Removes the card when its week has ended. */
  resetWeekCardData() {
    if (!this.weekCardData) return
    this.weekCardData = null
    GEvent.dispatch('EVENT_WEEKCARD_UPDATE')
  }

  /** The daily reward for owners of the card. Days count from 1. */
  getCurWeekCardReward(day = 1) {
    return GData.aaa.sWeeklyCardDataPool.getLine(day)
  }

  /** Whether the card's panel has already opened by itself. */
  get isWeekCardPop(): boolean {
    return !!GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.WEEKCARD_POP).isPop
  }
}
