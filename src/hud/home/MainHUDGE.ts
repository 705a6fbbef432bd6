export {}

/** Events for changes of the hero. */
declare module '../../core/GEvent' {
  interface Events {
    /** Slots that hold a piece for the first time. */
    EVENT_MAINHUD_EQUIP_UPDATE: number[]
    EVENT_MAINHUD_STAGE_UPDATE: undefined
    EVENT_MAINHUD_ROLEATTR_UPDATE: undefined
    /** The hero has reached a higher level. */
    EVENT_MAINHUD_ROLELEVEL_UPDATE: undefined
    EVENT_MAINHUD_AD_GIFT_CLOSE: undefined
    EVENT_ROLE_TOUXIANGREFRESH: undefined
    EVENT_ROLE_BATTTLE_UPDATE: undefined
  }
}
