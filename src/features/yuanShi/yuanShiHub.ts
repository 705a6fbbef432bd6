/*
 * Stores the server's stone reply, then marks the reward dot for a new check and tells the open
 * panel. Both read the pool, so it is updated first.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const yuanShiHub: HubSlice = {
  RespStone(message) {
    GData.myYuanShiDataPool.onRespStone(message)
    GRedPoint.check(RedPoint.MODULE_YUANSHI_REWARD)
    GEvent.dispatch('EVENT_YUANSHI_UPDATE')
  },
}
