import { GFun } from '../../core/GFun'
import { FYYWProxy } from './FYYWProxy'
import type { SealGoods } from './MyFYYWDataPool'

/** Asks how many the player wants to buy. */
export function buyGoods({ goods, slot, stock }: SealGoods) {
  GFun.showShopBuy({ ...goods, stock, sell: count => FYYWProxy.reqSealStoreBuy(slot, count) })
}
