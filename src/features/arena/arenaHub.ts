/*
 * Stores the server's messages about both arenas in their pools and, except for RespCross,
 * announces them by an event without a payload. The pool must be filled before the dispatch, as
 * listeners such as the battle panel draw from the pool. Info messages also check the red point of
 * their arena.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const arenaHub: HubSlice = {
  RespArenaInfo(message) {
    // Not a plain assignment, as the pool first turns the remaining seconds of `next_refresh` into
    // a timestamp.
    GData.myJJCDataPool.onRespArenaInfo(message)
    GEvent.dispatch('EVENT_JJC_INFO')
    GRedPoint.check(RedPoint.MODULE_JJC)
  },

  RespArenaRankList(message) {
    GData.myJJCDataPool.arenaRankList = message
    GEvent.dispatch('EVENT_JJC_RANKLIST')
  },

  RespArenaRecord(message) {
    GData.myJJCDataPool.arenaRecord = message
    GEvent.dispatch('EVENT_JJC_RECORDLIST')
  },

  RespArenaRival(message) {
    GData.myJJCDataPool.arenaRival = message
    GEvent.dispatch('EVENT_JJC_RIVALLIST')
  },

  // No event follows, so the groups are seen when they are next read.
  RespCross: message => GData.myCrossDataPool.onRespCross(message),

  RespCrossArenaInfo(message) {
    GData.myLegendaryJJCDataPool.arenaInfo = message
    GEvent.dispatch('EVENT_LEGENDARYJJC_UPDATEINFO')
    GRedPoint.check(RedPoint.MODULE_LEGENDARYJJC)
  },

  RespCrossArenaRankList(message) {
    GData.myLegendaryJJCDataPool.arenaRankList = message
    GEvent.dispatch('EVENT_LEGENDARYJJC_RANKLIST')
  },

  RespCrossArenaRecord(message) {
    GData.myLegendaryJJCDataPool.arenaRecord = message
    GEvent.dispatch('EVENT_LEGENDARYJJC_RECORDLIST')
  },

  RespCrossArenaRival(message) {
    GData.myLegendaryJJCDataPool.arenaRival = message
    GEvent.dispatch('EVENT_LEGENDARYJJC_RIVALLIST')
  },
}
