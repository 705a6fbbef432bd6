export {}

/** What the server changed about the hero. */
declare module '../../core/GEvent' {
  interface Events {
    /** Carries the slots that hold a piece for the first time. */
    EVENT_MAINHUD_EQUIP_UPDATE: number[]
    EVENT_MAINHUD_STAGE_UPDATE: undefined
    EVENT_MAINHUD_ROLEATTR_UPDATE: undefined
    /** A higher level than before. */
    EVENT_MAINHUD_ROLELEVEL_UPDATE: undefined
    EVENT_MAINHUD_AD_GIFT_CLOSE: undefined
    EVENT_ROLE_TOUXIANGREFRESH: undefined
    EVENT_ROLE_BATTTLE_UPDATE: undefined
  }
}
