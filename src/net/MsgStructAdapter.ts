/*
 * Turns server records for equipment, attributes and item gains into new client objects by
 * renaming fields, with no lookup or check of the values. Lists are converted entry by entry, so
 * order and length stay and an empty list gives an empty list.
 */
import type { Attr, Equip, ItemGain } from '#gen/proto'
import { ItemClazz, type MyAttrData, type MyItemData } from '../tables'

/** A piece of equipment, owned or offered. */
export interface MyEquipData {
  /**
   * The adapter sets this to the constant `ItemClazz.EQUIP` and doesn't take it from the server
   * record.
   */
  itemclazz: number
  /** Id of this piece. */
  id: number
  /** Id of its table row. */
  equipId: number
  level: number
  quality: number
  suprior: number
  talent_level: number
  fixed_attr: MyAttrData[]
  random_attr: MyAttrData[]
  clone_attr: MyAttrData[]
}

/** Converts server records into the client's own. */
export class MsgStructAdapter {
  static getMyEquipData(equip: Equip): MyEquipData {
    return {
      itemclazz: ItemClazz.EQUIP,
      id: equip.id,
      equipId: equip.equipId,
      level: equip.level,
      quality: equip.quality,
      suprior: equip.suprior,
      talent_level: equip.talent_add_level,
      fixed_attr: MsgStructAdapter.getMyAttrDatas(equip.fixed_attr),
      random_attr: MsgStructAdapter.getMyAttrDatas(equip.random_attr),
      clone_attr: MsgStructAdapter.getMyAttrDatas(equip.clone_attr),
    }
  }

  static getMyAttrDatas(attrs: Attr[]): MyAttrData[] {
    // The converter is passed without its class, so it must not use `this`.
    return attrs.map(MsgStructAdapter.getMyAttrData)
  }

  static getMyAttrData({ idx, val }: Attr): MyAttrData {
    // For example, `{ idx: 3, val: 50 }` becomes `{ id: 3, value: 50 }`.
    return { id: idx, value: val }
  }

  static getMyItemDatas(items: ItemGain[]): MyItemData[] {
    return items.map(MsgStructAdapter.getMyItemData)
  }

  static getMyItemData({ id, num, clazz }: ItemGain): MyItemData {
    return { itemclazz: clazz, itemid: id, count: num }
  }
}
