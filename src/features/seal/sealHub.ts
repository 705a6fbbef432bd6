/*
 * Passes the server's messages about the trial to its data pool and then tells the views. The pool
 * is updated before an event is dispatched, so that listeners read the new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const sealHub: HubSlice = {
  RespSealInfo(message) {
    GData.myFYYWDataPool.onRespSealInfo(message)
    GRedPoint.check(RedPoint.MODULE_FYYW)
    GEvent.dispatch('EVENT_SEALINFO_REFRESH')
  },

  RespSealMonster(message) {
    GData.myFYYWDataPool.onRespSealMonster(message)
    GEvent.dispatch('EVENT_SEALMONSTERINFO_REFRESH')
  },

  RespSealStore({ slots }) {
    GData.myFYYWDataPool.sealStoreInfo = slots
    GEvent.dispatch('EVENT_SEALSTORE_REFRESH')
  },

  // Buying raises the same event as a full store list, so one listener can serve both.
  RespSealStoreBuy(message) {
    GData.myFYYWDataPool.onRespSealStoreBuy(message)
    GEvent.dispatch('EVENT_SEALSTORE_REFRESH')
  },

  // Only stores the result; no event is raised from here.
  RespSealFight(message) {
    GData.myFYYWDataPool.onRespSealFight(message)
  },

  RespSealRank(message) {
    GData.myFYYWDataPool.rankData = message
    GEvent.dispatch('EVENT_SEALRANK_REFRESH')
  },

  /** Nothing to do: the caller awaits the answer. */
  RespSealNextLevel() {},
}
