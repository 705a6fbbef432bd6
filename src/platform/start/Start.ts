/*
 * Registers the start panel along with its generated UI classes, and switches to the Start scene
 * when the module starts.
 */
import { StartBinder } from '#gen/ui/StartBinder'
import { GStage } from '../../core/GStage'
import { ModuleBase } from '../../core/ModuleBase'
import { StartPanel } from './StartPanel'

export class Start extends ModuleBase {
  override init() {
    StartBinder.bindAll()
    this.regUI('StartPanel', StartPanel)
    super.init()
  }

  override start() {
    GStage.changeScene('Start')
  }
}
