export {}

declare module '../../core/GEvent' {
  interface Events {
    /** The circle itself has changed: level, steps, the wait for the next level. */
    EVENT_MOFAZHEN_ZHAOHUAN: undefined
    /** The circle was tapped: the same as the summon button. */
    EVENT_MOFAZHEN_DIANJI: undefined
    /** New pieces are there, to be shown with the summon's animation, or without. */
    EVENT_ZHAOHUAN_DONGHUA: undefined
    EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW: undefined
    /** The hint to tap the circle goes. */
    EVENT_OFFDIANJIZHAOHUAN_DONGHUA: undefined
    /** No piece waits any more. */
    EVENT_GET_EQUIPREMOVE: undefined
    /** Auto-summon: sell or keep the pieces, summon the next ones. */
    EVENT_MOFAZHEN_SELLTIME: undefined
    EVENT_MOFAZHEN_SUMMONTIME: undefined
    /** Auto-summon runs, or has stopped. */
    EVENT_AUTOZHAOHUAN: undefined
    EVENT_OFFAUTOZHAOHUAN: undefined
  }
}
