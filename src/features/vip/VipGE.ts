/**
 * Adds the VIP events, which carry no data, to the typed list of events.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_VIP_DETAIL_UPDATE: undefined
    EVENT_VIP_LV_UPDATE: undefined
  }
}
