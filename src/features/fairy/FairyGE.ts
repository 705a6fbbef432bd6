export {}

declare module '../../core/GEvent' {
  interface Events {
    /** Fairies have been added or changed, or the handbook has. */
    EVENT_FAIRY_GET: undefined
    /** A fairy that the player already had has grown. */
    EVENT_FAIRY_LEVELUP: undefined
    EVENT_FAIRY_REMOVE: undefined
    /** Another fairy is beside the hero. */
    EVENT_FAIRY_CURFRESH: undefined
    EVENT_FAIRY_LABORINFO: undefined
    EVENT_FAIRY_EGG_REFRESH: undefined
  }
}
