import { ActShimoMainPanelUI } from '#gen/ui/ActShimo'
import { GView } from '../../../core/GView'
import { EventPanel } from '../template/EventPanel'
import { mine } from './mineProfile'

/** The mine, in which servitors work. */
export class ActShimoMainPanel extends EventPanel<ActShimoMainPanelUI> {
  static view = ActShimoMainPanelUI
  protected readonly event = mine

  /** Closes the panel for sending a crew. A player who comes from there to get meals would leave it open below. */
  override beforeAdd(param?: unknown, page?: number) {
    GView.removeUI('ActShimoSetPanel')
    super.beforeAdd(param, page)
  }
}
