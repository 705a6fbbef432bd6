/*
 * Stores the server's three rune answers in the rune pool and then announces each with its own
 * event, so that listeners find the new state there. Only `RespRune` also rechecks the red points.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const fuShiHub: HubSlice = {
  RespRune(message) {
    GData.myFuShiDataPool.onRespRune(message)
    GEvent.dispatch('EVENT_FUSHI_INFO')
    GRedPoint.check(RedPoint.MODULE_FUSHI)
  },

  RespEquipedRune(message) {
    GData.myFuShiDataPool.onRespEquipedRune(message)
    GEvent.dispatch('EVENT_FUSHI_EQUIPED')
  },

  RespRuneCombo(message) {
    GData.myFuShiDataPool.onRespRuneCombo(message)
    GEvent.dispatch('EVENT_FUSHI_COMBOUPDATE')
  },
}
