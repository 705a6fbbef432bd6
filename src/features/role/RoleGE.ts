import type { RespUniform } from '#gen/proto'

/** The hero has changed: how he looks, and how strong he is. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ROLE_UNIFORM: RespUniform
    EVENT_ROLE_EQUIP_SKIN_UPDATE: undefined
  }
}
