import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { isNew, isNewPortrait } from './looks'

/** A dot shows while the player has a look that he can wear but hasn't seen yet. */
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
