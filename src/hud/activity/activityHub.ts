/*
 * Passes the server's messages on ads and limited gifts to the pool first and dispatches events
 * afterwards, so that listeners read the new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const activityHub: HubSlice = {
  RespAd(message) {
    GData.myActDailyDataPool.onRespAd(message)
    GEvent.dispatch('EVENT_ACT_AD')
  },

  RespActLimitedTimeGift(message) {
    GData.myActDailyDataPool.onRespActLimitedTimeGift(message)
    GEvent.dispatch('EVENT_LIMITGIFT_UPDATE')
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },
}
