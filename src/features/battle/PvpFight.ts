import { PvpFightBinder } from '#gen/ui/PvpFightBinder'
import { GStage } from '../../core/GStage'
import { GView, type OpenOptions } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'
import { PvpFightPanel } from './PvpFightPanel'

/** The playback of fights, above all other panels. */
export class PvpFight extends ModuleBase {
  override init() {
    PvpFightBinder.bindAll()
    this.regUI('PvpFightPanel', PvpFightPanel)
    super.init()
  }

  override openPanel(name: string, options: OpenOptions = {}) {
    GView.showUI(name, { ...options, con: GStage.getLayer('top') })
  }
}
