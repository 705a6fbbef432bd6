import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import type { HubSlice } from '../../../net/DataCenter'

export const gardenHub: HubSlice = {
  RespGardenData(message) {
    GData.myFairyActDataPool.onRespGardenData(message)
    GRedPoint.check(RedPoint.MODULE_ACTFAIRY_GARDEN)
    GEvent.dispatch('EVENT_FAIRYACT_RECEIVE_GARDENDATA')
  },
}
