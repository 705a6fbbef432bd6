import { ShiMoBinder } from '#gen/ui/ShiMoBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { ShiMoLevelUpPanel } from './ShiMoLevelUpPanel'
import { ShiMoPanel } from './ShiMoPanel'
import { ShiMoUsePanel } from './ShiMoUsePanel'
import { ShiMoZhaoMuPanel } from './ShiMoZhaoMuPanel'

export class ShiMo extends ModuleBase {
  override init() {
    ShiMoBinder.bindAll()
    this.regUI('ShiMoPanel', ShiMoPanel)
    this.regUI('ShiMoUsePanel', ShiMoUsePanel)
    this.regUI('ShiMoZhaoMuPanel', ShiMoZhaoMuPanel)
    this.regUI('ShiMoLevelUpPanel', ShiMoLevelUpPanel)
    super.init()
  }
}
