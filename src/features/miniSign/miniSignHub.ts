import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const miniSignHub: HubSlice = {
  RespMiniCheckIn(message) {
    GData.myMiniSignDataPool.onRespMiniCheckIn(message)
    GRedPoint.check(RedPoint.MODULE_ACTMINI)
    GEvent.dispatch('EVENT_ACTIVITYPASS_MINICHECKIN')
    // The event may have begun or ended, and its icon with it.
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },
}
