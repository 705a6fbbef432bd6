/*
 * Registers the settings panels under the names by which other code opens them, such as those
 * `SettingPanel` passes to `GView.showUI`. The generated UI classes are bound first, since the
 * panels are built on them, and the base class is initialised last, when all the names are in
 * place.
 */
import { SettingBinder } from '#gen/ui/SettingBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { SettingGongGaoPanel } from './SettingGongGaoPanel'
import { SettingLiBaoMaPanel } from './SettingLiBaoMaPanel'
import { SettingPanel } from './SettingPanel'
import { SettingRenamePanel } from './SettingRenamePanel'
import { SettingSheZhiPanel } from './SettingSheZhiPanel'
import { SettingXieYiPanel } from './SettingXieYiPanel'
import { SettingXuanFuPanel } from './SettingXuanFuPanel'

export class Setting extends ModuleBase {
  override init() {
    SettingBinder.bindAll()
    this.regUI('SettingPanel', SettingPanel)
    this.regUI('SettingSheZhiPanel', SettingSheZhiPanel)
    this.regUI('SettingLiBaoMaPanel', SettingLiBaoMaPanel)
    this.regUI('SettingXuanFuPanel', SettingXuanFuPanel)
    this.regUI('SettingGongGaoPanel', SettingGongGaoPanel)
    this.regUI('SettingXieYiPanel', SettingXieYiPanel)
    this.regUI('SettingRenamePanel', SettingRenamePanel)
    super.init()
  }
}
