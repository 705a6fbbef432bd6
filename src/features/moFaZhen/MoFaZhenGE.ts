export {}

declare module '../../core/GEvent' {
  interface Events {
    /** The circle itself has changed: level, steps, the wait for the next level. */
    EVENT_MOFAZHEN_ZHAOHUAN: undefined
    /** The circle was tapped, or the summon button. */
    EVENT_MOFAZHEN_DIANJI: undefined
    /** That has brought a request for a piece on its way. */
    EVENT_MOFAZHEN_ASKED: undefined
    /** New pieces have come out of the circle, which shows it. */
    EVENT_ZHAOHUAN_DONGHUA: undefined
    /** No piece waits any more, or the player has decided about the one in the window. */
    EVENT_GET_EQUIPREMOVE: undefined
    /** Auto-summon shall begin. */
    EVENT_MOFAZHEN_SUMMONTIME: undefined
    /** It runs, or stops, whoever says so. */
    EVENT_AUTOZHAOHUAN: undefined
    EVENT_OFFAUTOZHAOHUAN: undefined
  }
}
