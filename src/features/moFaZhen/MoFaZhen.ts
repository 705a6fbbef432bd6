import { MoFaZhenBinder } from '#gen/ui/MoFaZhenBinder'
import { GStage } from '../../core/GStage'
import { GView, type OpenOptions } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'
import { AutoSummon } from './AutoSummon'
import { AutoSummonPanel } from './AutoSummonPanel'
import { MoFaZhenEquipGetPanel } from './MoFaZhenEquipGetPanel'
import { MoFaZhenLevelUpPanel } from './MoFaZhenLevelUpPanel'
import { MoFaZhenPanel } from './MoFaZhenPanel'

export class MoFaZhen extends ModuleBase {
  private readonly autoSummon = new AutoSummon()

  override init() {
    MoFaZhenBinder.bindAll()
    this.regUI('MoFaZhenPanel', MoFaZhenPanel)
    this.regUI('MoFaZhenEquipGetPanel', MoFaZhenEquipGetPanel)
    this.regUI('MoFaZhenLevelUpPanel', MoFaZhenLevelUpPanel)
    this.regUI('AutoSummonPanel', AutoSummonPanel)
    super.init()
  }

  override dispose() {
    this.autoSummon.dispose()
    super.dispose()
  }

  /** The circle lies below the home screen. */
  override openPanel(name: string, options: OpenOptions = {}) {
    const con = name === 'MoFaZhenPanel' ? GStage.getLayer('env') : options.con
    GView.showUI(name, { ...options, con })
  }
}
