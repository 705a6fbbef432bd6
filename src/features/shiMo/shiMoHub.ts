/*
 * Turns server messages about servitors into pool updates, red point checks and events. Every
 * handler stores the message before it dispatches, so listeners that read the pool find the new
 * state. Recruit messages also start a timer, because their red point depends on time as well as
 * on data.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'
import { RecruitPool } from './ShiMoProxy'

/**
 * The event that announces new candidates, by pool.
 */
const refreshed = {
  [RecruitPool.NORMAL]: 'EVENT_SHIMO_RECRUIT_NORMAL',
  [RecruitPool.HIGH]: 'EVENT_SHIMO_RECRUIT_HIGH',
} as const

const checkRecruiting = () => GRedPoint.check(RedPoint.MODULE_SHIMO_ZHAOMU)

export const shiMoHub: HubSlice = {
  RespServitor(message) {
    // The servitor as he was before a rank-up, or undefined if there is none to report. Listeners
    // can compare him with the current one in the pool.
    const before = GData.myShiMoDataPool.onRespServitor(message)
    GRedPoint.check(RedPoint.MODULE_SHIMO_CAOZUO)
    GEvent.dispatch('EVENT_SHIMO_UPDATE')
    if (before) GEvent.dispatch('EVENT_SHIMO_RANK_UP', before)
  },

  RespServitorEquipped(message) {
    GData.myShiMoDataPool.onRespServitorEquipped(message)
    GRedPoint.check(RedPoint.MODULE_SHIMOPANEL)
    GEvent.dispatch('EVENT_SHIMO_EQUIPPED')
  },

  RespServitorBanish(message) {
    GData.myShiMoDataPool.onRespServitorBanish(message)
    GRedPoint.check(RedPoint.MODULE_SHIMO_CAOZUO)
    GEvent.dispatch('EVENT_SHIMO_UPDATE')
    // Raised whether or not the banished servitor was equipped.
    GEvent.dispatch('EVENT_SHIMO_EQUIPPED')
  },

  RespServitorRecruitInfo(message) {
    GData.myShiMoDataPool.onRespServitorRecruitInfo(message)
    // Each refreshed pool raises its own event. If both are refreshed, two events go out and the
    // general one is left out; if neither is, only the general one goes out.
    const events = message.infoes
      .filter(info => info.is_refresh === 1)
      .map(({ id }) => refreshed[id as RecruitPool])
    for (const event of events.length ? events : (['EVENT_SHIMO_RECRUITINFO'] as const))
      GEvent.dispatch(event, message)
    checkRecruiting()
    // The server doesn't tell when the player can get new candidates, so a timer checks the red point.
    const next = GData.myShiMoDataPool.zhaomuInfo.get(RecruitPool.NORMAL)?.next_recruit_time ?? 0
    const seconds = GServer.getCountDown(next)
    // The check above already covers a time that has passed, so only a future one needs a timer.
    if (seconds > 0) GTime.once(seconds * GTime.SECOND, shiMoHub, checkRecruiting, null, true)
  },

  RespServitorShareGain(message) {
    GData.myShiMoDataPool.onRespServitorShareGain(message)
    GEvent.dispatch('EVENT_SHIMO_SHARE_RESULT')
  },

  RespServitorShare(message) {
    GData.myShiMoDataPool.onRespServitorShare(message)
    GEvent.dispatch('EVENT_SHIMO_SHARE_QR', message.params)
  },

  RespServitorShareData(message) {
    GData.myShiMoDataPool.onRespServitorShareData(message)
    GEvent.dispatch('EVENT_SHIMO_SHARES')
  },
}
