/*
 * Routes the server's messages about the mine to its pool and then tells the views. Messages that
 * all events share go to the handlers that `messagesOf` builds from the profile.
 */
import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import type { HubSlice } from '../../../net/DataCenter'
import { messagesOf } from '../template/eventHub'
import { mine } from './mineProfile'

const { deadline, counts, draws, reserve, ranks } = messagesOf(mine)

export const mineHub: HubSlice = {
  RespMine: deadline,
  RespMineLotteryData: counts,
  RespMineLottery: draws,
  RespMineLotteryInit: reserve,
  RespMineRank: ranks,

  RespMineData(message) {
    // The pool must be updated first, as the red point check and the listeners of the event read
    // from it.
    GData.myActShimoDataPool.onRespMineData(message)
    GRedPoint.check(RedPoint.MODULE_ACTSHIMO_MINE)
    GEvent.dispatch('EVENT_ACTSHIMO_MINEINFO')
  },

  RespMineRefreshData(message) {
    GData.myActShimoDataPool.onRespMineRefreshData(message)
    GEvent.dispatch('EVENT_ACTSHIMO_FLUSHRES')
  },
}
