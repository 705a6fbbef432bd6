import type { RespServitorRecruitInfo, Servitor } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_SHIMO_UPDATE: undefined
    /** With the servitor as it was before. */
    EVENT_SHIMO_RANK_UP: Servitor
    EVENT_SHIMO_EQUIPPED: undefined
    EVENT_SHIMO_RECRUITINFO: RespServitorRecruitInfo
    /** Three new candidates have come. */
    EVENT_SHIMO_RECRUIT_NORMAL: RespServitorRecruitInfo
    EVENT_SHIMO_RECRUIT_HIGH: RespServitorRecruitInfo
    /** With the code's text. */
    EVENT_SHIMO_SHARE_QR: string
    /** What the player lends: nobody any more, when the day ends. */
    EVENT_SHIMO_SHARES: undefined
    EVENT_SHIMO_SHARE_RESULT: undefined
    EVENT_SHIMO_PICTURE_RESULT: undefined
  }
}
