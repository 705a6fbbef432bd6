export {}

declare module '../../core/GEvent' {
  interface Events {
    /** Fairies have come or changed, or what is known of them. */
    EVENT_FAIRY_GET: undefined
    /** One that the player had already is stronger now. */
    EVENT_FAIRY_LEVELUP: undefined
    EVENT_FAIRY_REMOVE: undefined
    /** Another one goes with the hero. */
    EVENT_FAIRY_CURFRESH: undefined
    EVENT_FAIRY_LABORINFO: undefined
    EVENT_FAIRY_EGG_REFRESH: undefined
  }
}
