import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType, StoreType } from '../../tables'
import type { Goods } from './MyStoreDataPool'

export const storeRedPoints: RedPointChecks = {
  /** Today's present has not been fetched. */
  [RedPoint.MODULE_STORE_DAILY]: {
    gate: FunctionUnLockType.SHOP,
    isOn() {
      const store = GData.myStoreDataPool
      const isFree = (goods: Goods) => !goods.price.length && !goods.ad_id && !store.getPriceByShopCfg(goods)
      return store
        .getShopMapByShopType(StoreType.MEIRI)
        .some(goods => isFree(goods) && !store.isSoldOut(goods))
    },
  },
}
