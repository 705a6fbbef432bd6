import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const wujinHub: HubSlice = {
  RespEndless(message) {
    GData.myWujinDataPool.endlessData = message
    GEvent.dispatch('EVENT_WUJIN_INFO', message)
  },

  RespEndlessTrophies(message) {
    GData.myWujinDataPool.onRespEndlessTrophies(message)
    GEvent.dispatch('EVENT_WUJIN_RECEIVE', message)
  },

  RespEndlessRank(message) {
    GData.myWujinDataPool.onRespEndlessRank(message)
    GEvent.dispatch('EVENT_WUJIN_RANK', message)
  },

  /** The list is empty after the player has chosen. The screens are redrawn by the messages that follow. */
  RespEndlessTrophyChoice(message) {
    GData.myWujinDataPool.trophyChoiceList = message.trophy_id
    if (message.trophy_id.length) GEvent.dispatch('EVENT_WUJIN_UNSELECT', message)
  },
}
