/*
 * Updates the pool first, which may itself raise EVENT_LIMITGIFT_POP, and then announces the
 * change to listeners that read the pool.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const limitGiftHub: HubSlice = {
  RespActLimitedTimeGift(message) {
    GData.myLimitGiftDataPool.onRespActLimitedTimeGift(message)
    GEvent.dispatch('EVENT_LIMITGIFT_UPDATE')
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },
}
