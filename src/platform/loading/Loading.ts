import { LoadingPanelUI } from '#gen/ui/Loading'
import { LoadingBinder } from '#gen/ui/LoadingBinder'
import { GEvent } from '../../core/GEvent'
import { GLoading } from '../../core/GLoading'
import { ModuleBase } from '../../core/ModuleBase'

/** The client's loading overlay. It is created once and never disposed. */
export class Loading extends ModuleBase {
  override init() {
    LoadingBinder.bindAll()
    this.regPreLoadAnimSSpine(['jindutiao', 'jindudian'])
    super.init()
  }

  override start() {
    GLoading.panel = LoadingPanelUI.create()
    GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  }
}
