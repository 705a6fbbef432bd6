/*
 * Stores the week card before raising the event, so that listeners read the new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const weekCardHub: HubSlice = {
  RespWeekCard(message) {
    GData.myWeekCardDataPool.onRespWeekCard(message)
    GEvent.dispatch('EVENT_WEEKCARD_UPDATE')
  },
}
