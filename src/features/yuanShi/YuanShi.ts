/*
 * Registers the raw stone panel and its animation panel by name, after binding the generated UI
 * classes and before the base initialisation.
 */
import { YuanShiBinder } from '#gen/ui/YuanShiBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { YuanShiAnimPanel } from './YuanShiAnimPanel'
import { YuanShiPanel } from './YuanShiPanel'

export class YuanShi extends ModuleBase {
  override init() {
    YuanShiBinder.bindAll()
    this.regUI('YuanShiPanel', YuanShiPanel)
    this.regUI('YuanShiAnimPanel', YuanShiAnimPanel)
    super.init()
  }
}
