/*
 * Receives the treasure messages from the server. Each handler stores its message in the pool
 * before it raises an event, so that listeners already find the new data there. The answer to a
 * search differs: it is stored in any case, but raises events only outside the login, and then up
 * to two of them.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'
import { hasResult } from './TreasureProxy'

export const treasureHub: HubSlice = {
  RespTreasureLib(message) {
    GData.myTreasureDataPool.onRespTreasureLib(message)
    GEvent.dispatch('EVENT_TREASURELIB_REFRESH')
  },
  RespTreasureStaff(message) {
    GData.myTreasureDataPool.onRespTreasureStaff(message)
    GEvent.dispatch('EVENT_TREASURETOOL_GET')
  },
  RespTreasureProbe(message) {
    GData.myTreasureDataPool.onRespTreasureProbe(message)
    GEvent.dispatch('EVENT_TREASUREDETECTOR_CHANGE')
  },
  RespTreasureArtifact(message) {
    GData.myTreasureDataPool.onRespTreasureArtifact(message)
    GEvent.dispatch('EVENT_TREASUREARTIFACT_SET')
  },
  RespTreasureArtifactRemove(message) {
    GData.myTreasureDataPool.onRespTreasureArtifactRemove(message)
    GEvent.dispatch('EVENT_TREASUREARTIFACT_REMOVE')
  },
  RespTreasureOrder(message) {
    GData.myTreasureDataPool.onRespTreasureOrder(message)
    GEvent.dispatch('EVENT_TREASUREORDER_REFRESH')
  },
  RespTreasureArtifactRecord(message) {
    GData.myTreasureDataPool.onRespTreasureArtifactRecord(message)
    GEvent.dispatch('EVENT_TREASURERECORD_REFRESH')
  },
  RespTreasureBook(message) {
    GData.myTreasureDataPool.onRespTreasureBook(message)
    GEvent.dispatch('EVENT_TREASUREBOOK_REFRESH')
  },

  RespTreasureFind(message) {
    GData.myTreasureDataPool.onRespTreasureFind(message)
    // A find that arrives during the login was shown when it was made.
    if (!GData.myUserInfoPool.isLogin) return
    // Listeners get -1 for any answer, and the result only if there is one: a find with result 0
    // raises -1 and then 0, an empty answer just -1.
    GEvent.dispatch('EVENT_TREASURE_FIND', -1)
    if (hasResult(message)) GEvent.dispatch('EVENT_TREASURE_FIND', message.result)
  },
}
