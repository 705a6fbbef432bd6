/*
 * Hands panels to `GView` with a fixed layer.
 */
import { GStage } from '../../core/GStage'
import { GView, type OpenOptions, type PanelName } from '../../core/GView'
import { ModuleBase } from '../../core/ModuleBase'

/** Plays fights above all other panels. */
export class PvpFight extends ModuleBase {
  override openPanel(name: PanelName, options: OpenOptions = {}) {
    // `con` follows the spread, so it overrides a caller's own `con`.
    GView.showUI(name, { ...options, con: GStage.getLayer('top') })
  }
}
