/*
 * Takes the server's land messages. Where there is data to keep, a handler stores it in the pool
 * first and dispatches its event last, so that listeners already read the new state. Two handlers
 * also check a red point in between.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

/** The `refresh` of a list that the steward has requested. */
const stewards = 2

export const lingDiHub: HubSlice = {
  RespLandInfo(message) {
    GData.myLingDiDataPool.onRespLandInfo(message)
    GRedPoint.check(RedPoint.MODULE_LINGDIPANEL)
    GEvent.dispatch('EVENT_LINGDI_INFO')
  },

  RespLandResPanel(message) {
    GData.myLingDiDataPool.onRespLandResPanel(message)
    GEvent.dispatch('EVENT_LINGDI_RES_PANEL')
  },

  // The message goes along with the event, so a listener knows which place has changed.
  RespLandRes(message) {
    GData.myLingDiDataPool.onRespLandRes(message)
    GEvent.dispatch('EVENT_LINGDI_RES_INFO', message)
  },

  RespLandResRecord(message) {
    GData.myLingDiDataPool.onRespLandResRecord(message)
    GEvent.dispatch('EVENT_LINGDI_RES_RECORD')
  },

  RespLandReward(message) {
    GData.myLingDiDataPool.onRespLandReward(message)
    GEvent.dispatch('EVENT_LINGDI_REWARD')
  },

  // The stored list is replaced either way, but only an answer with refresh 2 raises the event on
  // which the steward sends out farmers.
  RespLandList(message) {
    GData.myLingDiDataPool.onRespLandList(message)
    GEvent.dispatch(message.refresh === stewards ? 'EVENT_LINGDI_LIST_GUAJI' : 'EVENT_LINGDI_LIST')
  },

  RespLandMyRecord(message) {
    GData.myLingDiDataPool.onRespLandMyRecord(message)
    GEvent.dispatch('EVENT_LINGDI_RECORD')
  },

  // Keeps nothing in the pool; listeners only learn that the answer has come.
  RespLandBuyWorker() {
    GEvent.dispatch('EVENT_LINGDI_BUYWORKER')
  },

  RespLandWorkerInWork(message) {
    GData.myLingDiDataPool.onRespLandWorkerInWork(message)
    GEvent.dispatch('EVENT_LINGDI_WORKER_IN_WORK')
  },

  // Shares the event of the full list, because a recall just removes one entry from it.
  RespLandGatherCancel(message) {
    GData.myLingDiDataPool.onRespLandGatherCancel(message)
    GEvent.dispatch('EVENT_LINGDI_WORKER_IN_WORK')
  },

  RespLandGift(message) {
    GData.myLingDiDataPool.onRespLandGift(message)
    GEvent.dispatch('EVENT_LINGDI_GIFT_UPDATE')
  },

  RespLandCave(message) {
    GData.myLingDiDataPool.onRespLandCave(message)
    GRedPoint.check(RedPoint.MODULE_LINGDIPANEL_CANGBAODONG)
    GEvent.dispatch('EVENT_LINGDI_CANGBAODONG_UPDATE')
  },
}
