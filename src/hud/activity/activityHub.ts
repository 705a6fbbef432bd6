import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'
import { ActivityDailyGE } from './ActivityDailyGE'

export const activityHub: HubSlice = {
  RespAd(message) {
    GData.myActDailyDataPool.onRespAd(message)
    GEvent.dispatch(ActivityDailyGE.EVENT_ACT_AD)
  },

  RespActLimitedTimeGift(message) {
    GData.myActDailyDataPool.onRespActLimitedTimeGift(message)
    GEvent.dispatch(ActivityDailyGE.EVENT_LIMITGIFT_UPDATE)
    GEvent.dispatch(ActivityDailyGE.EVENT_MAINHUD_ICON_FLUSH)
  },
}
