/*
 * Handles the server's messages about the dig. Deadline, counts, draws and ranks go to handlers
 * made from the event's profile. The two messages about layers are stored in the pool here, before
 * their event is sent, so that listeners read the new state.
 */
import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import type { HubSlice } from '../../../net/DataCenter'
import { messagesOf } from '../template/eventHub'
import { dig } from './digProfile'

const { deadline, counts, draws, ranks } = messagesOf(dig)

export const digHub: HubSlice = {
  RespDig: deadline,
  RespDigData: counts,
  RespDigLottery: draws,
  RespDigRank: ranks,

  RespDigLevel(message) {
    GData.myActDigDataPool.onRespDigLevel(message)
    GRedPoint.check(RedPoint.MODULE_ACTDIG_DIG)
    GEvent.dispatch('EVENT_ACTDIG_LEVEL')
  },

  // A dig has its own event because it starts the running light, while other changes of layer are
  // drawn at once.
  RespDigDig(message) {
    GData.myActDigDataPool.onRespDigDig(message)
    GRedPoint.check(RedPoint.MODULE_ACTDIG_DIG)
    GEvent.dispatch('EVENT_ACTDIG_DIG_UPDATE')
  },
}
