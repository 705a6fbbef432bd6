import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const newServerHub: HubSlice = {
  RespActCheckIn(message) {
    GData.myActivityDataPool.onRespActCheckIn(message)
    GRedPoint.check(RedPoint.MODULE_NEWACT)
    GEvent.dispatch('EVENT_ACT_RECEIVE_QIRI')
    // The week may have begun or ended, and its icon with it.
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },
}
