export {}

declare module '../../core/GEvent' {
  interface Events {
    /** The circle's own data has changed: its level, its progress, or the time until the next level. */
    EVENT_MOFAZHEN_ZHAOHUAN: undefined
    /** The player has tapped the circle or the summon button. */
    EVENT_MOFAZHEN_DIANJI: undefined
    /** That tap has sent a request for a piece. */
    EVENT_MOFAZHEN_ASKED: undefined
    /** New pieces have arrived, and the circle has to show its animation. */
    EVENT_ZHAOHUAN_DONGHUA: undefined
    /** No more pieces are waiting, or the player has decided about the displayed one. */
    EVENT_GET_EQUIPREMOVE: undefined
    /** The player starts auto-summon. */
    EVENT_MOFAZHEN_SUMMONTIME: undefined
    /** Auto-summon has started, or (below) has to stop. Either the player or auto-summon itself can stop it. */
    EVENT_AUTOZHAOHUAN: undefined
    EVENT_OFFAUTOZHAOHUAN: undefined
  }
}
