import type { RespWingInject, RespWingUpgrade } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    /** The wings have changed. */
    EVENT_WING_INFO: undefined
    /** An enchantment has succeeded or failed. */
    EVENT_WING_INJECT: RespWingInject
    EVENT_WING_SKINS: undefined
    EVENT_WING_BUYSKINS: undefined
    EVENT_WING_RANKUP: RespWingUpgrade
    /** A step has given experience. */
    EVENT_WING_EXPADD: undefined
  }
}
