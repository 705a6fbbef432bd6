import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const settingHub: HubSlice = {
  RespRename(message) {
    GEvent.dispatch('EVENT_RENAME_RESULT', message)
  },

  RespGiftCode(message) {
    GEvent.dispatch('EVENT_GIFT_CODE_RESULT', message)
  },
}

/** `reply` is the text, or the HTTP status of a failed request. */
export function onRespUserProtocol(reply: string | number) {
  if (typeof reply === 'number') return
  GData.mySettingInfoPool.onRespUserProtocol(reply)
  GEvent.dispatch('EVENT_USER_PROTOCOL', reply)
}
