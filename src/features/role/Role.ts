import { RoleBinder } from '#gen/ui/RoleBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { RoleAttrTipsPanel } from './RoleAttrTipsPanel'
import { RoleDetailPanel } from './RoleDetailPanel'
import { RoleEquipSkinPanel } from './RoleEquipSkinPanel'
import { RoleTitleAttrPanel } from './RoleTitleAttrPanel'

export class Role extends ModuleBase {
  override init() {
    RoleBinder.bindAll()
    this.regUI('RoleDetailPanel', RoleDetailPanel)
    this.regUI('RoleTitleAttrPanel', RoleTitleAttrPanel)
    this.regUI('RoleEquipSkinPanel', RoleEquipSkinPanel)
    this.regUI('RoleAttrTipsPanel', RoleAttrTipsPanel)
    super.init()
  }
}
