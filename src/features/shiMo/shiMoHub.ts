import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'
import { ShiMoGE } from './ShiMoGE'
import { RecruitPool } from './ShiMoProxy'

const refreshed: Record<number, ShiMoGE> = {
  [RecruitPool.NORMAL]: ShiMoGE.EVENT_SHIMO_RECRUIT_NORMAL,
  [RecruitPool.HIGH]: ShiMoGE.EVENT_SHIMO_RECRUIT_HIGH,
}

export const shiMoHub: HubSlice = {
  RespServitor(message) {
    const before = GData.myShiMoDataPool.onRespServitor(message)
    GRedPoint.check(RedPoint.MODULE_SHIMO_CAOZUO)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_UPDATE)
    if (before) GEvent.dispatch(ShiMoGE.EVENT_SHIMO_RANK_UP, before)
  },

  RespServitorEquipped(message) {
    GData.myShiMoDataPool.onRespServitorEquipped(message)
    GRedPoint.check(RedPoint.MODULE_SHIMOPANEL)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_EQUIPPED)
  },

  RespServitorBanish(message) {
    GData.myShiMoDataPool.onRespServitorBanish(message)
    GRedPoint.check(RedPoint.MODULE_SHIMO_CAOZUO)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_UPDATE)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_EQUIPPED)
  },

  RespServitorRecruitInfo(message) {
    GData.myShiMoDataPool.onRespServitorRecruitInfo(message)
    const events = message.infoes.filter(info => info.is_refresh === 1).map(({ id }) => refreshed[id]!)
    for (const event of events.length ? events : [ShiMoGE.EVENT_SHIMO_RECRUITINFO])
      GEvent.dispatch(event, message)
    GRedPoint.check(RedPoint.MODULE_SHIMO_ZHAOMU)
  },

  RespServitorShareGain(message) {
    GData.myShiMoDataPool.onRespServitorShareGain(message)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_SHARE_RESULT)
  },

  RespServitorShare(message) {
    GData.myShiMoDataPool.onRespServitorShare(message)
    GEvent.dispatch(ShiMoGE.EVENT_SHIMO_SHARE_QR, message.params)
  },

  RespServitorShareData(message) {
    GData.myShiMoDataPool.onRespServitorShareData(message)
  },
}
