/*
 * Passes each gem message to the pool first and dispatches its event afterwards, so that listeners
 * read the new state. Complete lists, with reason 0, stay silent; a compose result is announced
 * regardless.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const gemHub: HubSlice = {
  RespGem(message) {
    if (GData.myGemDataPool.onRespGem(message)) GEvent.dispatch('EVENT_GEM_INFO', message)
  },

  RespGemCompose(message) {
    GData.myGemDataPool.onRespGemCompose(message)
    GEvent.dispatch('EVENT_HECHENG_RESULT', message)
  },

  RespGemDrawing(message) {
    GData.myGemDataPool.onRespGemDrawing(message)
    if (message.reason) GEvent.dispatch('EVENT_TUZHI_INFO', message)
  },

  RespGemScheme(message) {
    GData.myGemDataPool.onRespGemScheme(message)
    if (message.reason) GEvent.dispatch('EVENT_FANGAN_INFO', message)
  },
}
