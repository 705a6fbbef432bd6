import { ActShimoMainPanelUI } from '#gen/ui/ActShimo'
import { GView } from '../../../core/GView'
import { EventPanel } from '../template/EventPanel'
import { mine } from './mineProfile'

/** The mine, in which servitors work. */
export class ActShimoMainPanel extends EventPanel<ActShimoMainPanelUI> {
  static view = ActShimoMainPanelUI
  protected readonly event = mine

  /** Who was on the way to send a crew comes back here for meals: that screen would stay below. */
  override beforeAdd(param?: unknown, page?: number) {
    GView.removeUI('ActShimoSetPanel')
    super.beforeAdd(param, page)
  }
}
