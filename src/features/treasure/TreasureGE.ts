export {}

declare module '../../core/GEvent' {
  interface Events {
    // New data has arrived from the server.
    EVENT_TREASURELIB_REFRESH: undefined
    EVENT_TREASURETOOL_GET: undefined
    EVENT_TREASUREDETECTOR_CHANGE: undefined
    EVENT_TREASUREARTIFACT_SET: undefined
    EVENT_TREASUREARTIFACT_REMOVE: undefined
    EVENT_TREASUREORDER_REFRESH: undefined
    EVENT_TREASURERECORD_REFRESH: undefined
    EVENT_TREASUREBOOK_REFRESH: undefined
    /**
     * The server has answered a search or a decision about a find. Raised with -1 first, then with the result if there
     * is one to show.
     */
    EVENT_TREASURE_FIND: number

    /** Starts auto-hunt. */
    EVENT_TREASURE_AUTOFIND: undefined
    /** Auto-hunt has sent a search. */
    EVENT_TREASURE_AUTOFINDSTART: undefined
    /** Auto-hunt has stopped, or the player stops it. */
    EVENT_TREASURE_AUTOFINDOFF: undefined
    /** Auto-hunt has to decide about a find. */
    EVENT_TREASURE_AUTOSELL: undefined
    /** A find waits for the player's decision. */
    EVENT_TREASURE_GET: undefined
    /** No find is waiting any more, so auto-hunt can continue. */
    EVENT_TREASURE_REAUTOFIND: undefined

    /** The speed of the search animation has changed. */
    EVENT_TREASURE_SPEED_STOP: undefined
    /** Opens the tab for the tool's next rank. */
    EVENT_TREASURETOOL_GOTOBREAK: undefined
  }
}
