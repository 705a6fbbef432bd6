/*
 * Exports the settings panels and binds their generated UI classes on load, before an importer can
 * create any of them.
 */
import { SettingBinder } from '#gen/ui/SettingBinder'

export { SettingGongGaoPanel } from './SettingGongGaoPanel'
export { SettingLiBaoMaPanel } from './SettingLiBaoMaPanel'
export { SettingPanel } from './SettingPanel'
export { SettingRenamePanel } from './SettingRenamePanel'
export { SettingSheZhiPanel } from './SettingSheZhiPanel'
export { SettingXieYiPanel } from './SettingXieYiPanel'
export { SettingXuanFuPanel } from './SettingXuanFuPanel'

SettingBinder.bindAll()
