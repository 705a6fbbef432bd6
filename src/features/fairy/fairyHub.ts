/*
 * Passes the fairy messages of the server on to the rest of the game. Each handler updates the
 * pool first, then dispatches its events if it has any, and checks the red points last, so that
 * listeners and checks already see the new state.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

/** The garden is included, as it may have a free seat for a new fairy. */
const checkFairies = () =>
  GRedPoint.check(
    RedPoint.MODULE_FAIRY_LVUP,
    RedPoint.MODULE_FAIRY_BOOK,
    RedPoint.MODULE_FAIRY_LABOR,
    RedPoint.MODULE_ACTFAIRY_GARDEN,
  )
const checkEggs = () => GRedPoint.check(RedPoint.MODULE_FAIRY_FUDAN)

export const fairyHub: HubSlice = {
  RespFairy(message) {
    const pool = GData.myFairyDataPool
    // Must be read before the pool changes. The comparison is by identity, so a level-up of the
    // same fairy is no change, while the late arrival of the current one is.
    const before = pool.fairyCurinfo
    if (pool.onRespFairy(message)) GEvent.dispatch('EVENT_FAIRY_LEVELUP')
    GEvent.dispatch('EVENT_FAIRY_GET')
    if (pool.fairyCurinfo !== before) GEvent.dispatch('EVENT_FAIRY_CURFRESH')
    checkFairies()
  },
  RespFairyInfo(message) {
    GData.myFairyDataPool.onRespFairyInfo(message)
    GEvent.dispatch('EVENT_FAIRY_GET')
    GEvent.dispatch('EVENT_FAIRY_CURFRESH')
    checkFairies()
  },
  RespFairyRemove(message) {
    GData.myFairyDataPool.onRespFairyRemove(message)
    GEvent.dispatch('EVENT_FAIRY_REMOVE')
    checkFairies()
  },
  RespFairyLaborInfo(message) {
    GData.myFairyDataPool.onRespFairyLaborInfo(message)
    GEvent.dispatch('EVENT_FAIRY_LABORINFO')
    checkFairies()
  },
  RespFairyRoster(message) {
    GData.myFairyDataPool.onRespFairyRoster(message)
    GEvent.dispatch('EVENT_FAIRY_GET')
    checkFairies()
  },
  RespFairyEgg(message) {
    GData.myFairyDataPool.onRespFairyEgg(message)
    GEvent.dispatch('EVENT_FAIRY_EGG_REFRESH')
    checkEggs()
  },
  // The pool looks the hatched fairy up among the owned ones, so `RespFairy` has to bring her
  // before this message. Otherwise `fairyGet` becomes null.
  RespFairyEggHatch(message) {
    GData.myFairyDataPool.onRespFairyEggHatch(message)
    checkEggs()
  },
}
