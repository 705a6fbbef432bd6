/**
 * Adds the events of both arenas, none with a payload, to `Events`. The empty export makes this a
 * module, so the declaration extends GEvent.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_JJC_INFO: undefined
    EVENT_JJC_RANKLIST: undefined
    EVENT_JJC_RECORDLIST: undefined
    EVENT_JJC_RIVALLIST: undefined

    EVENT_LEGENDARYJJC_UPDATEINFO: undefined
    EVENT_LEGENDARYJJC_RANKLIST: undefined
    EVENT_LEGENDARYJJC_RECORDLIST: undefined
    EVENT_LEGENDARYJJC_RIVALLIST: undefined
  }
}
