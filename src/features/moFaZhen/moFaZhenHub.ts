/*
 * Passes two server messages about the circle to its data pool and starts what follows from them.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const moFaZhenHub: HubSlice = {
  RespSummonGate(message) {
    // The pool comes first, so that the checks and listeners below find the new state.
    GData.myMoFaZhenDataPool.onRespSummonGate(message)
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN_SHENGJIPANEL, RedPoint.MODULE_AUTOSUMMON)
    GEvent.dispatch('EVENT_MOFAZHEN_ZHAOHUAN')
  },

  RespEquipGain(message) {
    GData.myMoFaZhenDataPool.onRespEquipGain(message)
    GData.myMoFaZhenDataPool.summons.onPieces()
  },
}
