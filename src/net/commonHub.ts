import { GEvent } from '../core/GEvent'
import { GServer } from '../core/GServer'
import type { HubSlice } from './DataCenter'
import { netPools } from './netPools'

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
    netPools.myUserInfoPool.onRespUnlock(message)
    if (message.is_new === 1) GEvent.dispatch('EVENT_FUNCTION_OPEN', message)
  },

  RespClientData(message) {
    netPools.mySettingInfoPool.onRespClientData(message)
    GEvent.dispatch('EVENT_SETTING_UPDATE')
  },

  RespDailyReset() {
    netPools.myJunTuanDataPool?.onDailyReset()
    netPools.myShiMoDataPool?.onDailyReset()
    GEvent.dispatch('EVENT_SHIMO_UPDATE')
    GEvent.dispatch('EVENT_DAILY_RESET')
  },

  RespSysNotify({ notify_id, params }) {
    GEvent.dispatch('EVENT_SHOW_RACENOTIFY', { id: notify_id, param: params })
  },

  RespPaidRmb(message) {
    netPools.myUserInfoPool.onRespPaidRmb(message)
  },

  RespRmbLimit(message) {
    netPools.myUserInfoPool.onRespRmbLimit(message)
  },
} satisfies HubSlice
