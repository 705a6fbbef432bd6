import type { RespAvatarFrame, RespQueryRole, RespRoleAvatar, RespTitle, RespUniform } from '#gen/proto'

/** Events about the hero's looks and power. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ROLE_UNIFORM: RespUniform
    EVENT_ROLE_TITLE: RespTitle
    EVENT_ROLE_AVATAR: RespRoleAvatar
    EVENT_ROLE_AVATARFRAME: RespAvatarFrame
    EVENT_ROLE_EQUIP_SKIN_UPDATE: undefined
    /** The player has seen something new. */
    EVENT_ROLE_REDPOINTREFRESH: undefined
    /** The data of another player has arrived. */
    EVENT_QUERY_ROLE: RespQueryRole
    EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: undefined
  }
}
