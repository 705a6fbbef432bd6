/*
 * Stores key levels and summon counts from the server, marks the dots for a new check, then tells
 * the panels. A level event may make KeyPanel announce a bonus, whereas a count event only
 * refreshes it.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const zarnuKeyHub: HubSlice = {
  RespZarnuKey(message) {
    GData.myActZRDataPool.onRespZarnuKey(message)
    GRedPoint.check(RedPoint.MODULE_ACTZRKEY_ENTRY)
    GEvent.dispatch('EVENT_ACTKEY_LEVELUP')
  },

  RespZarnuKeyCount(message) {
    GData.myActZRDataPool.onRespZarnuKeyCount(message)
    GRedPoint.check(RedPoint.MODULE_ACTZRKEY_ENTRY)
    GEvent.dispatch('EVENT_ACTKEY_EXPUP')
  },
}
