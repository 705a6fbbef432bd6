import { GModule } from '../../core/GModule'
import { ItemClazz } from '../CommonConst'
import type { ItemStaticInfo } from '../itemInfo'

type Tip = (item: ItemStaticInfo) => [module: string, panel: string, param: unknown]

const lookTip =
  (kind: 'title' | 'avatar' | 'avatarFrame'): Tip =>
  item => ['Common', 'TipsRolePanel', { title: null, avatar: null, avatarFrame: null, [kind]: item }]

/** What says more about an item; all others have the tip of a counted item. */
const tips: { [clazz: number]: Tip } = {
  [ItemClazz.FUSHI]: ({ itemid }) => ['Common', 'TipsFuShi', { id: itemid, level: 1 }],
  [ItemClazz.EQUIP]: ({ cfg }) => ['Common', 'TipsEquip', { equipData: cfg }],
  [ItemClazz.FAIRY]: ({ cfg }) => ['Common', 'TipsFairyPanel', cfg],
  [ItemClazz.SHIMO]: item => ['ShiMo', 'ShiMoTipsPanel', item],
  [ItemClazz.ZHUNSHUSHIMO]: item => ['ShiMo', 'ShiMoTipsPanel', item],
  [ItemClazz.SHIZHUANG]: lookTip('avatar'),
  [ItemClazz.TOUXIANGKUANG]: lookTip('avatarFrame'),
  [ItemClazz.TITLE]: lookTip('title'),
}

export function openItemTip(item: ItemStaticInfo) {
  const [module, panel, param] = tips[item.itemclazz]?.(item) ?? ['Common', 'TipsItem', item]
  GModule.openPanel(module, panel, { param })
}
