/*
 * Carries quest and stage ability messages from the server into the task pool, then refreshes the
 * red points concerned and tells listeners.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'

export const taskHub: HubSlice = {
  RespQuest(message) {
    GData.myTaskDataPool.onRespQuest(message)
    // The conditions of the red points read the pool, so the check must follow the update. The
    // event comes last, so its listeners find both up to date.
    GRedPoint.check(RedPoint.MODULE_STAGE_TASK, RedPoint.MODULE_ZHUXIAN, RedPoint.MODULE_TASKPANEL)
    GEvent.dispatch('EVENT_TASK_UPDATE', message)
  },

  RespStageActivation(message) {
    GData.myTaskDataPool.onRespStageActivation(message)
    GRedPoint.check(RedPoint.MODULE_STAGE_TASK_ABILITY)
    GEvent.dispatch('EVENT_STAGE_ACTIVATION_UPDATE', message)
  },

  RespBuyStageActivation(message) {
    GData.myTaskDataPool.onRespBuyStageActivation(message)
    GRedPoint.check(RedPoint.MODULE_STAGE_TASK_ABILITY)
    GEvent.dispatch('EVENT_STAGE_ACTIVATION_UPDATE', message)
  },
}
