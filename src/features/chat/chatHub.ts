/*
 * Stores each chat message in the pool before raising the event, so listeners that read the pool
 * find the new lines.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const chatHub: HubSlice = {
  RespChat(message) {
    GData.myChatDataPool.onRespChat(message)
    GEvent.dispatch('EVENT_Chat_RECEIVE_MSG')
  },

  RespChatHistroy(message) {
    GData.myChatDataPool.onRespChatHistroy(message)
    GEvent.dispatch('EVENT_Chat_RECEIVE_MSG')
  },
}
