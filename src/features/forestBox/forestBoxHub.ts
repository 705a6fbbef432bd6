/*
 * Hands the server's two forest box messages to the pool, then updates the red point and tells the
 * listeners. The pool comes first, so that whoever reads it afterwards finds the new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const forestBoxHub: HubSlice = {
  RespForestBoxData(message) {
    GData.myForestBoxDataPool.onRespForestBoxData(message)
    GRedPoint.check(RedPoint.MODULE_ACTFORESTBOX)
    GEvent.dispatch('EVENT_ACTFORESTBOX_UPDATE_INFO')
  },

  RespForestBox({ id }) {
    GData.myForestBoxDataPool.onRespForestBox(id)
    GRedPoint.check(RedPoint.MODULE_ACTFORESTBOX)
    GEvent.dispatch('EVENT_ACTFORESTBOX_UPDATE_REWARD', id)
  },
}
