import type { RespAvatarFrame, RespQueryRole, RespRoleAvatar, RespTitle, RespUniform } from '#gen/proto'

/** The hero has changed: how he looks, and how strong he is. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ROLE_UNIFORM: RespUniform
    EVENT_ROLE_TITLE: RespTitle
    EVENT_ROLE_AVATAR: RespRoleAvatar
    EVENT_ROLE_AVATARFRAME: RespAvatarFrame
    EVENT_ROLE_EQUIP_SKIN_UPDATE: undefined
    /** He has looked at something new. */
    EVENT_ROLE_REDPOINTREFRESH: undefined
    /** The server has told of another player. */
    EVENT_QUERY_ROLE: RespQueryRole
    EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: undefined
  }
}
