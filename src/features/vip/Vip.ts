/*
 * Binds the generated VIP views, then registers the panel under its name.
 */
import { VipBinder } from '#gen/ui/VipBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { VipPanel } from './VipPanel'

export class Vip extends ModuleBase {
  override init() {
    VipBinder.bindAll()
    this.regUI('VipPanel', VipPanel)
    super.init()
  }
}
