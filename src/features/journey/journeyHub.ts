/*
 * Handles the answer to a gift claim, by updating the pool and then everything that shows it.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const journeyHub: HubSlice = {
  RespFuncReward(message) {
    // The pool comes first, because the red point and the panel's refresh both read it.
    GData.myJourneyDataPool.onRespFuncReward(message)
    GRedPoint.check(RedPoint.MODULE_ACTZRZL_ENTRY)
    GEvent.dispatch('EVENT_ACTZRZL_UPDATE')
  },
}
