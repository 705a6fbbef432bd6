import { VipBinder } from '#gen/ui/VipBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { VipPanel } from './VipPanel'
import { VipSpeedUpPanel } from './VipSpeedUpPanel'

export class Vip extends ModuleBase {
  override init() {
    VipBinder.bindAll()
    this.regUI('VipPanel', VipPanel)
    this.regUI('VipSpeedUpPanel', VipSpeedUpPanel)
    super.init()
  }
}
