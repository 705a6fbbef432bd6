/*
 * Stores the sect data first, so that the red point and the listeners of the event already see it.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const sectHub: HubSlice = {
  RespSect(message) {
    GData.mySectDataPool.onRespSect(message)
    GRedPoint.check(RedPoint.MODULE_ACTSECT)
    GEvent.dispatch('EVENT_RECEIVE_SECTDATA')
  },
}
