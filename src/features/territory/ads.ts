import { GData } from '../../core/GData'
import type { AdType } from '../../tables'

export const adRow = (id: AdType) => GData.aaa.sADDataPool.getLine(id)!

/** How often the player can still have what an ad brings today. */
export const adsLeft = (id: AdType) =>
  Math.max(0, adRow(id).daily_limit - GData.myAdsDataPool.getAdDataById(id).ad_num)

/** Shows an ad; what it brings comes with the server's next messages. */
export const watchAd = (id: AdType) => GData.myStoreDataPool.reqStoreBuy(0, 1, id)
