export enum MoFaZhenGE {
  /** The circle itself has changed: level, steps, the wait for the next level. */
  EVENT_MOFAZHEN_ZHAOHUAN = 'EVENT_MOFAZHEN_ZHAOHUAN',
  /** The circle was tapped: the same as the summon button. */
  EVENT_MOFAZHEN_DIANJI = 'EVENT_MOFAZHEN_DIANJI',
  /** New pieces are there, to be shown with the summon's animation, or without. */
  EVENT_ZHAOHUAN_DONGHUA = 'EVENT_ZHAOHUAN_DONGHUA',
  EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW = 'EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW',
  /** The hint to tap the circle goes. */
  EVENT_OFFDIANJIZHAOHUAN_DONGHUA = 'EVENT_OFFDIANJIZHAOHUAN_DONGHUA',
  /** No piece waits any more. */
  EVENT_GET_EQUIPREMOVE = 'EVENT_GET_EQUIPREMOVE',
  /** Auto-summon: sell or keep the pieces, summon the next ones. */
  EVENT_MOFAZHEN_SELLTIME = 'EVENT_MOFAZHEN_SELLTIME',
  EVENT_MOFAZHEN_SUMMONTIME = 'EVENT_MOFAZHEN_SUMMONTIME',
  /** Auto-summon runs, or has stopped. */
  EVENT_AUTOZHAOHUAN = 'EVENT_AUTOZHAOHUAN',
  EVENT_OFFAUTOZHAOHUAN = 'EVENT_OFFAUTOZHAOHUAN',
}
