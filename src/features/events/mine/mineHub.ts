import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import type { HubSlice } from '../../../net/DataCenter'

export const mineHub: HubSlice = {
  RespMineData(message) {
    GData.myActShimoDataPool.onRespMineData(message)
    GRedPoint.check(RedPoint.MODULE_ACTSHIMO_MINE)
    GEvent.dispatch('EVENT_ACTSHIMO_MINEINFO')
  },

  RespMineRefreshData(message) {
    GData.myActShimoDataPool.onRespMineRefreshData(message)
    GEvent.dispatch('EVENT_ACTSHIMO_FLUSHRES')
  },
}
