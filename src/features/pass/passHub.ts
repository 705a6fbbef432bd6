/*
 * Takes the two server messages of the pass and stores them in the pool. That comes before the
 * events and the red dot check, as the panel and the checks read the pool.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const passHub: HubSlice = {
  RespWarTokenInfo(message) {
    GData.myActivityPassDataPool.onRespWarTokenInfo(message)
    GEvent.dispatch('EVENT_ACTIVITYPASS_REFRESH')
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },

  RespWarTokenData(message) {
    if (GData.myActivityPassDataPool.onRespWarTokenData(message)) GEvent.dispatch('EVENT_ACTIVITYPASS_BUY')
    GRedPoint.check(RedPoint.MODULE_ACTPASS_ENTRY)
    GEvent.dispatch('EVENT_ACTIVITYPASS_REFRESH')
  },
}
