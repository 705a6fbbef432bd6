import { MainHUDBinder } from '#gen/ui/MainHUDBinder'
import { EnterGameStepManager } from '../../core/EnterGameStepManager'
import { GStage } from '../../core/GStage'
import { ModuleBase } from '../../core/ModuleBase'
import { MainHUDPanel } from './MainHUDPanel'
import { RoleLevelUpPanel } from './RoleLevelUpPanel'

/** Home. Every call of this module comes back to its scene, which closes all that is open. */
export class MainHUD extends ModuleBase {
  override init() {
    MainHUDBinder.bindAll()
    this.regUI('MainHUDPanel', MainHUDPanel)
    this.regUI('RoleLevelUpPanel', RoleLevelUpPanel)
    super.init()
  }

  override start() {
    GStage.changeScene('MainHUD', undefined, true)
  }

  override update() {
    EnterGameStepManager.instance.checkSceneStep()
  }
}
