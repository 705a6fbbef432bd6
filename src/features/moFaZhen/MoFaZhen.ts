import { GStage } from '../../core/GStage'
import { GView, type OpenOptions, type PanelName } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'
import { AutoSummon } from './AutoSummon'

export class MoFaZhen extends ModuleBase {
  private readonly autoSummon = new AutoSummon()

  override dispose() {
    this.autoSummon.dispose()
    super.dispose()
  }

  /** The circle lies below the home screen. */
  override openPanel(name: PanelName, options: OpenOptions = {}) {
    const con = name === 'MoFaZhenPanel' ? GStage.getLayer('env') : options.con
    GView.showUI(name, { ...options, con })
  }
}
