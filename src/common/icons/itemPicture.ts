import { ItemClazz } from '../CommonConst'
import type { ItemStaticInfo } from '../itemInfo'

/** Classes whose pictures lie in a package of their own. */
const packages: { [clazz: number]: string } = {
  [ItemClazz.EQUIP]: 'IconEquip',
  [ItemClazz.FAIRY]: 'Iconjingling',
  [ItemClazz.SHIMO]: 'IconShiMo',
  [ItemClazz.ZHUNSHUSHIMO]: 'IconShiMo',
  [ItemClazz.DETECTOR]: 'Treasure',
  [ItemClazz.WING]: 'IconWing',
}

export const itemPicture = ({ itemclazz, icon }: ItemStaticInfo) =>
  `ui://${packages[itemclazz] ?? 'IconItemBig'}/${icon}`
