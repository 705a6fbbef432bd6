declare module '../../core/GEvent' {
  interface Events {
    /** The finished guides are known. No guide starts before. */
    EVENT_GUIDE_KNOWN: undefined
    /** A guide has ended. `panelName` is the panel of its last control. A skipped guide ends its lesson. */
    EVENT_GUIDE_DONE: { gid: number; panelName: string; isSkipped?: boolean }
    /** A menu has opened, so controls for guides may have appeared or moved. */
    EVENT_GUIDE_REFRESH: undefined
    EVENT_GUIDE_REMOVE_ALL: undefined
  }
}

export {}
