import { GStage } from '../../core/GStage'
import { GView, type OpenOptions, type PanelName } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'

export class MoFaZhen extends ModuleBase {
  /** The panel with the circle lies below the home screen. */
  override openPanel(name: PanelName, options: OpenOptions = {}) {
    const con = name === 'MoFaZhenPanel' ? GStage.getLayer('env') : options.con
    GView.showUI(name, { ...options, con })
  }
}
