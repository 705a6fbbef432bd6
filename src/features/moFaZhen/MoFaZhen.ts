import { MoFaZhenBinder } from '#gen/ui/MoFaZhenBinder'
import { GStage } from '../../core/GStage'
import { GView, type OpenOptions } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'
import { MoFaZhenEquipGetPanel } from './MoFaZhenEquipGetPanel'
import { MoFaZhenLevelUpPanel } from './MoFaZhenLevelUpPanel'
import { MoFaZhenPanel } from './MoFaZhenPanel'
import { MoFaZhenSpeedUpPanel } from './MoFaZhenSpeedUpPanel'

export class MoFaZhen extends ModuleBase {
  override init() {
    MoFaZhenBinder.bindAll()
    this.regUI('MoFaZhenPanel', MoFaZhenPanel)
    this.regUI('MoFaZhenEquipGetPanel', MoFaZhenEquipGetPanel)
    this.regUI('MoFaZhenLevelUpPanel', MoFaZhenLevelUpPanel)
    this.regUI('MoFaZhenSpeedUpPanel', MoFaZhenSpeedUpPanel)
    super.init()
  }

  /** The circle lies below the home screen. */
  override openPanel(name: string, options: OpenOptions = {}) {
    const con = name === 'MoFaZhenPanel' ? GStage.getLayer('env') : options.con
    GView.showUI(name, { ...options, con })
  }
}
