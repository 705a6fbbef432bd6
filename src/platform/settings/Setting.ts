/*
 * Binds the generated UI classes and registers the two settings panels by name before the base
 * class runs its own set-up.
 */
import { SettingBinder } from '#gen/ui/SettingBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { SettingGongGaoPanel } from './SettingGongGaoPanel'
import { SettingXuanFuPanel } from './SettingXuanFuPanel'

export class Setting extends ModuleBase {
  override init() {
    SettingBinder.bindAll()
    this.regUI('SettingXuanFuPanel', SettingXuanFuPanel)
    this.regUI('SettingGongGaoPanel', SettingGongGaoPanel)
    super.init()
  }
}
