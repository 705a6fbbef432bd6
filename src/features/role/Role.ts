/*
 * Registers the windows of this feature with the module system. The generated UI classes are bound
 * first, then each panel class is registered under a string key, and the base class finishes the
 * set-up. Code elsewhere opens a panel by that key alone: RoleOtherInfoPanel, for example, asks
 * GView for 'RoleOtherAttrUpDownPanel'. A key that is renamed here must therefore be renamed at
 * its callers too.
 */
import { RoleBinder } from '#gen/ui/RoleBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { RoleDetailPanel } from './RoleDetailPanel'
import { RoleEquipSkinPanel } from './RoleEquipSkinPanel'
import { RoleOhterGemEnterPanel } from './RoleOhterGemEnterPanel'
import { RoleOtherAttrUpDownPanel } from './RoleOtherAttrUpDownPanel'
import { RoleOtherFairyPanel } from './RoleOtherFairyPanel'
import { RoleOtherFuShiPanel } from './RoleOtherFuShiPanel'
import { RoleOtherInfoPanel } from './RoleOtherInfoPanel'
import { RoleOtherTreasurePanel } from './RoleOtherTreasurePanel'
import { RoleOtherWingPanel } from './RoleOtherWingPanel'
import { RoleTitleAttrPanel } from './RoleTitleAttrPanel'

export class Role extends ModuleBase {
  override init() {
    RoleBinder.bindAll()
    this.regUI('RoleDetailPanel', RoleDetailPanel)
    this.regUI('RoleTitleAttrPanel', RoleTitleAttrPanel)
    this.regUI('RoleEquipSkinPanel', RoleEquipSkinPanel)
    this.regUI('RoleOtherInfoPanel', RoleOtherInfoPanel)
    this.regUI('RoleOtherAttrUpDownPanel', RoleOtherAttrUpDownPanel)
    this.regUI('RoleOtherWingPanel', RoleOtherWingPanel)
    this.regUI('RoleOtherFairyPanel', RoleOtherFairyPanel)
    this.regUI('RoleOtherFuShiPanel', RoleOtherFuShiPanel)
    this.regUI('RoleOtherTreasurePanel', RoleOtherTreasurePanel)
    this.regUI('RoleOhterGemEnterPanel', RoleOhterGemEnterPanel)
    super.init()
  }
}
