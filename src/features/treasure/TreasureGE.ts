export {}

declare module '../../core/GEvent' {
  interface Events {
    // What the server has told anew.
    EVENT_TREASURELIB_REFRESH: undefined
    EVENT_TREASURETOOL_GET: undefined
    EVENT_TREASUREDETECTOR_CHANGE: undefined
    EVENT_TREASUREARTIFACT_SET: undefined
    EVENT_TREASUREARTIFACT_REMOVE: undefined
    EVENT_TREASUREORDER_REFRESH: undefined
    EVENT_TREASURERECORD_REFRESH: undefined
    EVENT_TREASUREBOOK_REFRESH: undefined
    /** A search was answered, or its find decided upon: first -1, then the result if there is one to show. */
    EVENT_TREASURE_FIND: number

    /** Auto-hunt is to search now. */
    EVENT_TREASURE_AUTOFIND: undefined
    /** Auto-hunt has sent a search. */
    EVENT_TREASURE_AUTOFINDSTART: undefined
    /** It is over. */
    EVENT_TREASURE_AUTOFINDOFF: undefined
    /** It is to decide on a find. */
    EVENT_TREASURE_AUTOSELL: undefined
    /** It has found something that the player may want. */
    EVENT_TREASURE_GET: undefined
    /** Nothing waits: it may search again. */
    EVENT_TREASURE_REAUTOFIND: undefined

    /** The speed of the hunt's animations is another one. */
    EVENT_TREASURE_SPEED_STOP: undefined
    /** The tool's next rank was asked for. */
    EVENT_TREASURETOOL_GOTOBREAK: undefined
  }
}
