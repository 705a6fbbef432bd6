/*
 * Stores each theme message in the pool and only then dispatches EVENT_LOOP_REFRESH, so that an
 * open panel redraws from the new data.
 */
import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import type { HubSlice } from '../../../net/DataCenter'

export const themeHub: HubSlice = {
  RespActivityLoop(message) {
    GData.myActivityCircleDataPool.onRespActivityLoop(message)
    GEvent.dispatch('EVENT_LOOP_REFRESH')
  },
  RespActivityLoopData(message) {
    GData.myActivityCircleDataPool.onRespActivityLoopData(message)
    GEvent.dispatch('EVENT_LOOP_REFRESH')
  },
}
