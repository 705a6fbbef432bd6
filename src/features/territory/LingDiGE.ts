import type { RespLandRes } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_LINGDI_INFO: undefined
    EVENT_LINGDI_RES_PANEL: undefined
    EVENT_LINGDI_RES_INFO: RespLandRes
    EVENT_LINGDI_REWARD: undefined
    EVENT_LINGDI_RES_RECORD: undefined
    /** The lands to visit, for the player. */
    EVENT_LINGDI_LIST: undefined
    /** The same for the steward. */
    EVENT_LINGDI_LIST_GUAJI: undefined
    EVENT_LINGDI_RECORD: undefined
    EVENT_LINGDI_WORKER_IN_WORK: undefined
    EVENT_LINGDI_BUYWORKER: undefined
    EVENT_LINGDI_GIFT_UPDATE: undefined
    EVENT_LINGDI_CANGBAODONG_UPDATE: undefined
    /** Another land, or other things on this one, are on their way: the answer that brings them. */
    EVENT_LINGDI_CHANGING: Promise<unknown> | undefined
    /** The map stands still. */
    EVENT_LINGDI_OPEN: undefined
    /** The steward has begun or stopped. */
    EVENT_LINGDI_GUAJI: undefined
    /** The player sends him away. */
    EVENT_LINGDI_GUAJI_END: undefined
  }
}
