declare module '../../core/GEvent' {
  interface Events {
    /** Which guides the player has done: none begins before. */
    EVENT_GUIDE_KNOWN: undefined
    /** A guide has come to its end; `panelName` is where the last control stood. A skipped one ends its lesson. */
    EVENT_GUIDE_DONE: { gid: number; panelName: string; isSkipped?: boolean }
    /** A menu has opened: controls that guides show may have come, or moved. */
    EVENT_GUIDE_REFRESH: undefined
    EVENT_GUIDE_REMOVE_ALL: undefined
  }
}

export {}
