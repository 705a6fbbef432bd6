/*
 * Chooses the tip for an item by its class and opens it. `openItemTip` looks the class up in
 * `tips`, and each entry shapes the parameter its tip expects. Some go through `openTip`, the
 * others through `GModule.openPanel`.
 */
import { GModule } from '../../core/GModule'
import type { PanelName } from '../../core/GView'
import { ItemClazz } from '../../tables'
import type { ItemStaticInfo } from '../itemInfo'
import type { LookTipParam } from '../tips/TipsRolePanel'

/** Opens a tip even if the tutorial forbids panels. */
export const openTip = (name: PanelName | 'TipsDesc', param: unknown) =>
  GModule.call('Common', 'openTips', name, { param })

const panel = (module: string, name: PanelName, param: unknown) => GModule.openPanel(module, name, { param })

/**
 * The kind becomes the key of the parameter: `lookTip('wing')` opens the panel with `{ wing: item
 * }`.
 */
const lookTip = (kind: keyof LookTipParam) => (item: ItemStaticInfo) =>
  panel('Common', 'TipsRolePanel', { [kind]: item })

const servitorTip = (item: ItemStaticInfo) => panel('ShiMo', 'ShiMoTipsPanel', item)

/** Tips by item class. All other classes use the tip of a counted item. */
const tips: { [clazz: number]: (item: ItemStaticInfo) => void } = {
  [ItemClazz.FUSHI]: ({ itemid }) => openTip('TipsFuShi', { id: itemid, level: 1 }),
  // For equipment `cfg` is the piece itself, not a table row, so its own level and attributes
  // reach the tip.
  [ItemClazz.EQUIP]: ({ cfg }) => panel('Common', 'TipsEquip', { equipData: cfg }),
  [ItemClazz.FAIRY]: ({ cfg }) => panel('Common', 'TipsFairyPanel', cfg),
  [ItemClazz.SHIMO]: servitorTip,
  [ItemClazz.ZHUNSHUSHIMO]: servitorTip,
  [ItemClazz.SHIZHUANG]: lookTip('avatar'),
  [ItemClazz.TOUXIANGKUANG]: lookTip('avatarFrame'),
  [ItemClazz.TITLE]: lookTip('title'),
  [ItemClazz.WING]: lookTip('wing'),
}

export function openItemTip(item: ItemStaticInfo) {
  const open = tips[item.itemclazz] ?? (() => openTip('TipsItem', item))
  open(item)
}
