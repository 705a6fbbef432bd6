import type { RespWeekCard } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'

/** The week card of the raw stones. */
export class MyWeekCardDataPool implements PlayerPool {
  /** Nothing before the first week, and when one is over. */
  weekCardData: RespWeekCard | null = null

  init() {
    this.weekCardData = null
  }

  onRespWeekCard(message: RespWeekCard) {
    this.weekCardData = message
  }

  /** Its week is over. */
  resetWeekCardData() {
    if (!this.weekCardData) return
    this.weekCardData = null
    GEvent.dispatch('EVENT_WEEKCARD_UPDATE')
  }

  /** What the bought card gives on a day, from 1. */
  getCurWeekCardReward(day = 1) {
    return GData.aaa.sWeeklyCardDataPool.getLine(day)
  }

  /** Whether the card has shown itself to the player. */
  get isWeekCardPop(): boolean {
    return !!GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.WEEKCARD_POP).isPop
  }
}
