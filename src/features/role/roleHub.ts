import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const roleHub: HubSlice = {
  RespUniform(message) {
    GData.myRoleDataPool.onRespUniform(message)
    GEvent.dispatch('EVENT_ROLE_UNIFORM', message)
  },

  RespEquipSkinUse(message) {
    GData.myRoleDataPool.onRespEquipSkinUse(message)
    GEvent.dispatch('EVENT_ROLE_EQUIP_SKIN_UPDATE')
  },

  RespRenameFree(message) {
    GData.myRoleDataPool.onRespRenameFree(message)
  },
}
