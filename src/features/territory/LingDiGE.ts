import type { RespLandRes } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_LINGDI_INFO: undefined
    EVENT_LINGDI_RES_PANEL: undefined
    EVENT_LINGDI_RES_INFO: RespLandRes
    EVENT_LINGDI_REWARD: undefined
    EVENT_LINGDI_RES_RECORD: undefined
    /** The list of lands to visit has arrived, for the player. */
    EVENT_LINGDI_LIST: undefined
    /** The same list has arrived for the steward. */
    EVENT_LINGDI_LIST_GUAJI: undefined
    EVENT_LINGDI_RECORD: undefined
    EVENT_LINGDI_WORKER_IN_WORK: undefined
    EVENT_LINGDI_BUYWORKER: undefined
    EVENT_LINGDI_GIFT_UPDATE: undefined
    EVENT_LINGDI_CANGBAODONG_UPDATE: undefined
    /** The player has requested another land, or new resources for his own. Carries the pending answer. */
    EVENT_LINGDI_CHANGING: Promise<unknown> | undefined
    /** The opening animation of the map has ended. */
    EVENT_LINGDI_OPEN: undefined
    /** The steward has started or stopped working. */
    EVENT_LINGDI_GUAJI: undefined
    /** The player stops the steward. */
    EVENT_LINGDI_GUAJI_END: undefined
  }
}
