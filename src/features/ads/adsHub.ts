/*
 * Stores each message in the pool before dispatching its event, so that listeners already read the
 * new data.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const adsHub: HubSlice = {
  RespAd(message) {
    GData.myAdsDataPool.onRespAd(message)
    GEvent.dispatch('EVENT_ACT_AD')
  },

  RespActMonthCard(message) {
    GData.myAdsDataPool.onRespActMonthCard(message)
    GEvent.dispatch('EVENT_CARD_REFRESHUI')
  },
}
