import { ActShimoMainPanelUI } from '#gen/ui/ActShimo'
import { EventPanel } from '../template/EventPanel'
import { mine } from '../template/profiles'

/** The mine, in which servitors work. */
export class ActShimoMainPanel extends EventPanel<ActShimoMainPanelUI> {
  static view = ActShimoMainPanelUI
  protected readonly event = mine
}
