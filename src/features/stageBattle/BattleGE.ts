/*
 * Adds the stage events to the Events map, with the message that each carries.
 */
import type { RespStageComplete, RespStageEnter, RespStageSceneInit } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_STAGE_ENTER: RespStageEnter
    EVENT_BATTLE_INIT: RespStageSceneInit
    EVENT_BATTLE_ACTION: undefined
    EVENT_STAGE_COMPLETE: RespStageComplete
  }
}
