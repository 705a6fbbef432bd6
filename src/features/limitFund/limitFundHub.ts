/*
 * Stores the fund in the pool before raising the events, so that listeners reading the pool find
 * the new data.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const limitFundHub: HubSlice = {
  RespTimeLimitFund(message) {
    GData.myLimitFundDataPool.onRespTimeLimitFund(message)
    GEvent.dispatch('EVENT_LIMITFUND_UPDATE')
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },
}
