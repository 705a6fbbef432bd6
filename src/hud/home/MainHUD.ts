import { MainHUDBinder } from '#gen/ui/MainHUDBinder'
import { EnterGameStepManager } from '../../core/EnterGameStepManager'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { ModuleBase } from '../../core/ModuleBase'
import { MainHUDPanel } from './MainHUDPanel'
import { RoleLevelUpPanel } from './RoleLevelUpPanel'

const circle = 'MoFaZhen'
/** Milliseconds until the tutorial is requested again. */
const lessonsMs = 3000

/** The home screen. Every call of this module returns to its scene, which closes all open panels. */
export class MainHUD extends ModuleBase {
  override init() {
    MainHUDBinder.bindAll()
    this.regUI('MainHUDPanel', MainHUDPanel)
    this.regUI('RoleLevelUpPanel', RoleLevelUpPanel)
    super.init()
  }

  /** The summoning circle lies below. Both appear together. */
  override start() {
    GEvent.off('MODULE_CALL_DONE', this, this.onModuleLoaded)
    if (GModule.getModule(circle)) GStage.changeScene('MainHUD', undefined, true)
    else {
      GEvent.on('MODULE_CALL_DONE', this, this.onModuleLoaded)
      GModule.call(circle)
    }
  }

  private onModuleLoaded(_: string, { moduleName }: { moduleName: string }) {
    if (moduleName === circle) this.start()
  }

  override update() {
    this.askForLessons(lessonsMs)
    EnterGameStepManager.instance.checkSceneStep()
  }

  /**
   * The login has requested the tutorial first. If that failed, no tap would load it, so it is retried with growing
   * pauses.
   */
  private askForLessons(wait: number) {
    if (GModule.getModule('Guide')) return
    GModule.call('Guide')
    GTime.once(wait, this, this.askForLessons, [2 * wait], true)
  }
}
