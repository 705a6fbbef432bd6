/*
 * Handles the message about payment rewards. The pool must store it first, because the red point
 * check and the listeners of the event read the new state from there.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const benefitsHub: HubSlice = {
  RespPayRewardAcc(message) {
    GData.myActDailyDataPool.onRespPayRewardAcc(message)
    GRedPoint.check(RedPoint.MODULE_ACTGIFT_RECHARGE)
    GEvent.dispatch('EVENT_DAYS_RECHARGE_UPDATE')
  },
}
