/*
 * Types the store's events, of which only EVENT_STORE_INFO carries data: the server's message
 * itself.
 */
import type { RespStore } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_STORE_INFO: RespStore
    EVENT_STORE_DOUBLE: undefined
    EVENT_STORE_BUY: undefined
  }
}
