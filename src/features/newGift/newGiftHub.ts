/*
 * Stores the packs bought before announcing the update, so that listeners read the new count.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { HubSlice } from '../../net/DataCenter'

export const newGiftHub: HubSlice = {
  RespNewbieGift(message) {
    GData.myNewGiftDataPool.onRespGiftShopData(message)
    GEvent.dispatch('EVENT_ON_ACT_UPDATE')
  },
}
