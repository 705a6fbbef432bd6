/*
 * Passes server messages on to the data pools, to the server times in `GServer`, or to listeners
 * as events. Where a handler does both, it updates the data before it dispatches, so that
 * listeners don't read the old state.
 */
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GServer } from '../core/GServer'
import type { HubSlice } from './DataCenter'

/** Messages that belong to no feature. */
export const commonHub = {
  RespGmCmd(message) {
    GEvent.dispatch('EVENT_GM_CMD', message)
  },

  RespItemGain(message) {
    GEvent.dispatch('EVENT_COMMON_REWARD', message)
  },

  RespSysConf({ serverTime, openTime, mergeTime }) {
    GServer.systemTime = serverTime
    GServer.systemKaiFuTime = openTime
    GServer.systemMergeTime = mergeTime
  },

  RespUnlock(message) {
    GData.myUserInfoPool.onRespUnlock(message)
    // The pool gets every unlock, but the event goes out only if `is_new` is exactly 1.
    if (message.is_new === 1) GEvent.dispatch('EVENT_FUNCTION_OPEN', message)
  },

  RespClientData(message) {
    GData.mySettingInfoPool.onRespClientData(message)
    GEvent.dispatch('EVENT_SETTING_UPDATE')
  },

  RespDailyReset() {
    // Both pools are told of the reset before the first of the two events.
    GData.myJunTuanDataPool.onDailyReset()
    GData.myShiMoDataPool.onDailyReset()
    GEvent.dispatch('EVENT_SHIMO_UPDATE')
    GEvent.dispatch('EVENT_DAILY_RESET')
  },

  RespSysNotify({ notify_id, params }) {
    GEvent.dispatch('EVENT_SHOW_RACENOTIFY', { id: notify_id, param: params })
  },

  RespPaidRmb(message) {
    GData.myUserInfoPool.onRespPaidRmb(message)
  },

  RespRmbLimit(message) {
    GData.myUserInfoPool.onRespRmbLimit(message)
  },
} satisfies HubSlice
