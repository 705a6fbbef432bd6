import type { RespEquipGain } from '#gen/proto'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const moFaZhenHub: HubSlice = {
  RespSummonGate(message) {
    GData.myMoFaZhenDataPool.onRespSummonGate(message)
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN_SHENGJIPANEL, RedPoint.MODULE_AUTOSUMMON)
    GEvent.dispatch('EVENT_MOFAZHEN_ZHAOHUAN')
  },

  RespEquipGain(message) {
    const pool = GData.myMoFaZhenDataPool
    pool.onRespEquipGain(message)
    const event = nextStep(message)
    if (pool.isAuto && event === 'EVENT_GET_EQUIP') {
      pool.isAuto = false
      GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
    }
    if (event) GEvent.dispatch(event)
  },
}

/** New pieces are shown by the circle, or at once; others are looked at; when all are decided, it ends or goes on. */
function nextStep({ equip: [head] }: RespEquipGain) {
  const pool = GData.myMoFaZhenDataPool
  if (!head) return pool.isAuto ? 'EVENT_MOFAZHEN_SUMMONTIME' : 'EVENT_GET_EQUIPREMOVE'
  // What waits at the login is shown by the home screen.
  if (!GData.myUserInfoPool.isLogin) return
  if (!head.is_summon) return 'EVENT_GET_EQUIP'
  if (head.is_replace || !pool.isHeadNew) return 'EVENT_REFRESH_EQUIP'
  const isShown = pool.isAuto
    ? pool.getNewEquipSummonDataLenth() >= pool.autoSummonSetting1_summonnum
    : !head.is_auto
  return isShown ? 'EVENT_ZHAOHUAN_DONGHUA' : 'EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW'
}
