/*
 * Passes the server's wing messages on to the client. Except for RespWingInject, each handler
 * updates the wing pool before it dispatches its event, so listeners that read the pool find the
 * new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const wingHub: HubSlice = {
  RespWing(message) {
    GData.myWingDataPool.onRespWing(message)
    // Only marks the checks of this key and those below it; they run later, against the updated
    // pool.
    GRedPoint.check(RedPoint.MODULE_WINGPANEL)
    GEvent.dispatch('EVENT_WING_INFO')
  },
  RespWingInject(message) {
    // Nothing is stored here, so the event's message is all that listeners get.
    GEvent.dispatch('EVENT_WING_INJECT', message)
  },
  RespWingExpAdd(message) {
    GData.myWingDataPool.onRespWingExpAdd(message)
    GEvent.dispatch('EVENT_WING_EXPADD')
  },
  RespWingSkins(message) {
    GData.myWingDataPool.onRespWingSkins(message)
    GEvent.dispatch('EVENT_WING_SKINS')
  },
  RespWingBuySkin(message) {
    GData.myWingDataPool.onRespWingBuySkins(message)
    GEvent.dispatch('EVENT_WING_BUYSKINS')
  },
  RespWingUpgrade(message) {
    GData.myWingDataPool.onRespWingUpgrade(message)
    GEvent.dispatch('EVENT_WING_RANKUP', message)
  },
}
