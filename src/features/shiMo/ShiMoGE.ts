import type { RespServitorRecruitInfo, Servitor } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_SHIMO_UPDATE: undefined
    /** Carries the servitor's state before the rank-up. */
    EVENT_SHIMO_RANK_UP: Servitor
    EVENT_SHIMO_EQUIPPED: undefined
    EVENT_SHIMO_RECRUITINFO: RespServitorRecruitInfo
    /** Three new candidates have arrived in this pool. */
    EVENT_SHIMO_RECRUIT_NORMAL: RespServitorRecruitInfo
    EVENT_SHIMO_RECRUIT_HIGH: RespServitorRecruitInfo
    /** Carries the text of the new QR code. */
    EVENT_SHIMO_SHARE_QR: string
    /** The list of lent servitors has changed. It becomes empty at the end of the day. */
    EVENT_SHIMO_SHARES: undefined
    EVENT_SHIMO_SHARE_RESULT: undefined
    EVENT_SHIMO_PICTURE_RESULT: undefined
  }
}
