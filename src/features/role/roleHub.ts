/*
 * Takes the server's messages about the role and passes them on in a fixed order: the pool stores
 * the data, then a red dot is checked where one depends on it, then an event tells the screens.
 * The order matters, since the checks and the listeners read the pool.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const roleHub: HubSlice = {
  // No dot is checked here: whether a look is new depends on its validity and on having been seen,
  // not on being worn.
  RespUniform(message) {
    GData.myRoleDataPool.onRespUniform(message)
    GEvent.dispatch('EVENT_ROLE_UNIFORM', message)
  },

  RespTitle(message) {
    GData.myRoleDataPool.onRespTitle(message)
    GRedPoint.check(RedPoint.MODULE_ROLE_TITLE)
    GEvent.dispatch('EVENT_ROLE_TITLE', message)
  },

  RespRoleAvatar(message) {
    GData.myRoleDataPool.onRespRoleAvatar(message)
    GRedPoint.check(RedPoint.MODULE_ROLE_AVATAR)
    GEvent.dispatch('EVENT_ROLE_AVATAR', message)
  },

  RespAvatarFrame(message) {
    GData.myRoleDataPool.onRespAvatarFrame(message)
    GRedPoint.check(RedPoint.MODULE_ROLE_AVATARFRAME)
    GEvent.dispatch('EVENT_ROLE_AVATARFRAME', message)
  },

  RespAvatar(message) {
    GData.myRoleDataPool.onRespAvatar(message)
    GRedPoint.check(RedPoint.MODULE_ROLE_TOUXIANG)
    // The event carries no data, so listeners have to read the portraits from the pool.
    GEvent.dispatch('EVENT_ROLE_TOUXIANGREFRESH')
  },

  RespQueryRole(message) {
    GData.myRoleDataPool.onRespQueryRole(message)
    GEvent.dispatch('EVENT_QUERY_ROLE', message)
  },

  RespEquipSkin(message) {
    GData.myRoleDataPool.onRespEquipSkin(message)
  },

  RespEquipSkinUse(message) {
    GData.myRoleDataPool.onRespEquipSkinUse(message)
    GEvent.dispatch('EVENT_ROLE_EQUIP_SKIN_UPDATE')
  },

  RespRenameFree(message) {
    GData.myRoleDataPool.onRespRenameFree(message)
  },

  RespKnightDailyReward(message) {
    GData.myRoleDataPool.onRespKnightDailyReward(message)
    GEvent.dispatch('EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE')
  },
}
