/*
 * Stores the server's fund data, then rechecks the red points and announces the change. The pool
 * comes first, because both read it.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const fundsHub: HubSlice = {
  RespActFund(message) {
    GData.myFundsDataPool.onRespActFund(message)
    GRedPoint.check(RedPoint.MODULE_ACTGIFT_FUND)
    GEvent.dispatch('EVENT_ACT_FUND_REFRESHUI')
  },
}
