/*
 * Ties the red point of the daily page to the daily goods in the store's pool, which it reads anew
 * at each check, so there is no state here to keep up to date.
 */
import { hasFreePack } from '../../common/offers'
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType, StoreType } from '../../tables'

export const storeRedPoints: RedPointChecks = {
  /** On while today's free pack is unclaimed. */
  [RedPoint.MODULE_STORE_DAILY]: {
    gate: FunctionUnLockType.SHOP,
    isOn: () => hasFreePack(GData.myStoreDataPool.getShopMapByShopType(StoreType.MEIRI)),
  },
}
