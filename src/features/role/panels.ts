/*
 * Gathers the panels of this feature in one module, which the feature loads with a dynamic import
 * when it is needed.
 */
import { RoleBinder } from '#gen/ui/RoleBinder'

export { RoleAttrTipsPanel } from './RoleAttrTipsPanel'
export { RoleDetailPanel } from './RoleDetailPanel'
export { RoleEquipSkinPanel } from './RoleEquipSkinPanel'
export { RoleOhterGemEnterPanel } from './RoleOhterGemEnterPanel'
export { RoleOtherAttrUpDownPanel } from './RoleOtherAttrUpDownPanel'
export { RoleOtherFairyPanel } from './RoleOtherFairyPanel'
export { RoleOtherFuShiPanel } from './RoleOtherFuShiPanel'
export { RoleOtherInfoPanel } from './RoleOtherInfoPanel'
export { RoleOtherTreasurePanel } from './RoleOtherTreasurePanel'
export { RoleOtherWingPanel } from './RoleOtherWingPanel'
export { RoleTitleAttrPanel } from './RoleTitleAttrPanel'

// Runs once, when the module is first loaded. The exported panel modules are evaluated before it.
RoleBinder.bindAll()
