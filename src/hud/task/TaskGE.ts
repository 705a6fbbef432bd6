/*
 * Adds the two task events and their message types to the shared event list.
 */
import type { RespBuyStageActivation, RespQuest, RespStageActivation } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_TASK_UPDATE: RespQuest
    EVENT_STAGE_ACTIVATION_UPDATE: RespStageActivation | RespBuyStageActivation
  }
}
