/*
 * Handles the server's messages about the dragon. Each handler stores the message in the data pool
 * before it dispatches an event, so listeners that read the pool find the new state. The message
 * with the dragon's own data also has the red point checked, at once and again after the cooldown.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GTime } from '../../core/GTime'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

const checkDot = () => GRedPoint.check(RedPoint.MODULE_BANGPAI_XIELONGFIGHT)

export const dragonHub: HubSlice = {
  RespLegionBossData(message) {
    const pool = GData.myMoLongDataPool
    pool.onRespLegionBossData(message)
    checkDot()
    // Checks the red point again when the player's cooldown has ended.
    const rest = pool.restOf('fight')
    // With 30 seconds left, the check runs after 31. The red point needs a rest of 0 or less, so a
    // check that came a moment too early would leave it off.
    if (rest > 0) GTime.once((rest + 1) * GTime.SECOND, dragonHub, checkDot, null, true)
    GEvent.dispatch('EVENT_MOLONG_INFO', message)
  },
  RespLegionBossHuntList(message) {
    GData.myMoLongDataPool.onRespLegionBossHuntList(message)
    GEvent.dispatch('EVENT_MOLONG_HUNT_LIST', message)
  },
  RespLegionBossRank(message) {
    GData.myMoLongDataPool.onRespLegionBossRank(message)
    GEvent.dispatch('EVENT_MOLONG_PERSONAL_RANK', message)
  },
  RespLegionBossLegionRank(message) {
    GData.myMoLongDataPool.onRespLegionBossLegionRank(message)
    GEvent.dispatch('EVENT_MOLONG_LEGION_RANK', message)
  },
  RespLegionBossRecord(message) {
    GData.myMoLongDataPool.onRespLegionBossRecord(message)
    GEvent.dispatch('EVENT_MOLONG_HUNT_RECORD', message)
  },
  // A revenge only marks one stored record, so it shares the event of the record list. The payload
  // differs between the two, so listeners should take the records from the pool.
  RespLegionBossRevenge(message) {
    GData.myMoLongDataPool.onRespLegionBossRevenge(message)
    GEvent.dispatch('EVENT_MOLONG_HUNT_RECORD', message)
  },
  RespLegionBossTrends(message) {
    GData.myMoLongDataPool.onRespLegionBossTrends(message)
    GEvent.dispatch('EVENT_MOLONG_TRENDS', message)
  },
  RespLegionBossTrendNew(message) {
    GData.myMoLongDataPool.onRespLegionBossTrendNew(message)
    GEvent.dispatch('EVENT_MOLONG_TRENDS_NEW', message)
  },
}
