/*
 * Binds the generated rune UI classes and registers three panels under the names that GView.showUI
 * takes, then runs the init of the base class.
 */
import { FuShiBinder } from '#gen/ui/FuShiBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { FuShiLevelUpPanel } from './FuShiLevelUpPanel'
import { FuShiMainPanel } from './FuShiMainPanel'
import { FuShiPanel } from './FuShiPanel'

export class FuShi extends ModuleBase {
  override init() {
    FuShiBinder.bindAll()
    this.regUI('FuShiPanel', FuShiPanel)
    this.regUI('FuShiMainPanel', FuShiMainPanel)
    this.regUI('FuShiLevelUpPanel', FuShiLevelUpPanel)
    super.init()
  }
}
