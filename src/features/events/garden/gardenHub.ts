/*
 * Routes the garden's messages from the server into its pool. The handlers common to events come
 * from the template, and only the garden data has one of its own.
 */
import { GData } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import type { HubSlice } from '../../../net/DataCenter'
import { messagesOf } from '../template/eventHub'
import { garden } from './gardenProfile'

const { deadline, counts, draws, reserve, ranks } = messagesOf(garden)

export const gardenHub: HubSlice = {
  RespGarden: deadline,
  RespGardenLotteryData: counts,
  RespGardenLottery: draws,
  RespGardenLotteryInit: reserve,
  RespGardenRank: ranks,

  RespGardenData(message) {
    // Stored first, because the red point check and the event's listeners read the pool.
    GData.myFairyActDataPool.onRespGardenData(message)
    GRedPoint.check(RedPoint.MODULE_ACTFAIRY_GARDEN)
    GEvent.dispatch('EVENT_FAIRYACT_RECEIVE_GARDENDATA')
  },
}
