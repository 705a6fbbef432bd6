/*
 * Passes stage messages to the battle pool and tells listeners. Entering, a new scene and
 * completion have their own events with the message attached. The other messages go through act,
 * which queues them; those that change the stage update the pool first, so the state is current
 * when the event is heard.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

/** Queues a message about the walk for the screen. */
function act(message: object) {
  // Must come before the dispatch: the event has no payload, so a listener has to fetch the
  // message from the queue.
  GData.myBattleDataPool.onAction(message)
  GEvent.dispatch('EVENT_BATTLE_ACTION')
}

export const stageBattleHub: HubSlice = {
  RespStageEnter(message) {
    GData.myBattleDataPool.onRespStageEnter(message)
    GEvent.dispatch('EVENT_STAGE_ENTER', message)
  },

  RespStageSceneInit(message) {
    GData.myBattleDataPool.onRespStageSceneInit(message)
    GEvent.dispatch('EVENT_BATTLE_INIT', message)
  },

  RespStageComplete(message) {
    GData.myBattleDataPool.onRespStageComplete()
    GEvent.dispatch('EVENT_STAGE_COMPLETE', message)
  },

  RespAction: act,
  RespStageEquipChanged: act,
  RespStageItemCombi: act,
  RespStageWheelResult: act,

  RespStageUnit(message) {
    GData.myBattleDataPool.onRespStageUnit(message)
    act(message)
  },

  RespStageDrop(message) {
    GData.myBattleDataPool.onRespStageDrop(message)
    act(message)
  },

  RespStageEquipUpgrage(message) {
    GData.myBattleDataPool.onRespStageEquipUpgrage(message)
    act(message)
  },

  RespStageEquip(message) {
    GData.myBattleDataPool.onRespStageEquip(message)
    act(message)
  },

  RespStageResult(message) {
    GData.myBattleDataPool.onRespStageResult()
    act(message)
  },
}
