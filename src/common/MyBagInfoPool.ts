import { GData, type PlayerPool } from '../core/GData'
import type { MyEquipData } from '../net/MsgStructAdapter'
import { ItemClazz, type MyItemData } from '../tables'
import { describeEquip, describeItem, type EquipStaticInfo, type ItemStaticInfo } from './itemInfo'

/** Describes items, and checks whether the player can pay for something. */
export class MyBagInfoPool implements PlayerPool {
  init() {}

  /** The item with its table data, in the given amount. Null when its row is missing. */
  getItemStaticInfo(item: MyItemData): ItemStaticInfo | null {
    return describeItem(item)
  }

  getEquipStaticInfo(equip: MyEquipData): EquipStaticInfo | null {
    return describeEquip(equip)
  }

  /** A counted item in the amount that the player owns. Null for other item classes. */
  getItemInfo(item: MyItemData): ItemStaticInfo | null {
    if (item.itemclazz !== ItemClazz.PROB) return null
    return describeItem({ ...item, count: GData.myUserInfoPool.getRes(item.itemid).count })
  }

  getItemInfoById(itemid: number, itemclazz = ItemClazz.PROB): ItemStaticInfo | null {
    return this.getItemInfo({ itemclazz, itemid, count: 0 })
  }

  /** Prices are always counted items. */
  checkItemEnough({ itemid, count }: MyItemData): boolean {
    return GData.myUserInfoPool.getRes(itemid).count >= count
  }

  /** The first price that the player can't pay. */
  checkItemsEnough(items: readonly MyItemData[]): MyItemData | null {
    return items.find(item => !this.checkItemEnough(item)) ?? null
  }
}
