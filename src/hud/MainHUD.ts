/*
 * Registers the home screen's panel class under its name and, on start, asks the stage to change
 * to the scene 'MainHUD'.
 */
import { MainHUDBinder } from '#gen/ui/MainHUDBinder'
import { GStage } from '../core/GStage'
import { ModuleBase } from '../core/ModuleBase'
import { MainHUDPanel } from './MainHUDPanel'

export class MainHUD extends ModuleBase {
  override init() {
    MainHUDBinder.bindAll()
    this.regUI('MainHUDPanel', MainHUDPanel)
    super.init()
  }

  override start() {
    GStage.changeScene('MainHUD', undefined, true)
  }
}
