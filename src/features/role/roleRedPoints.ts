import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { isNew, isNewPortrait } from './looks'

/** The player has not looked yet at something that he can wear. */
export const roleRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ROLE_TITLE]: {
    isOn: () => GData.myRoleDataPool.roleTitleInfoList.some(isNew),
  },

  [RedPoint.MODULE_ROLE_AVATAR]: {
    isOn: () => GData.myRoleDataPool.roleAvatarInfoList.some(isNew),
  },

  [RedPoint.MODULE_ROLE_AVATARFRAME]: {
    isOn: () => GData.myRoleDataPool.roleAvatarFrameInfoList.some(isNew),
  },

  [RedPoint.MODULE_ROLE_TOUXIANG]: {
    isOn: () => GData.myRoleDataPool.roleTouXiangList.some(isNewPortrait),
  },
}
