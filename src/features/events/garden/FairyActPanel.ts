import { FairyActPanelUI } from '#gen/ui/FairyAct'
import { EventPanel } from '../template/EventPanel'
import { garden } from './gardenProfile'

/** The garden, in which fairies gather. */
export class FairyActPanel extends EventPanel<FairyActPanelUI> {
  static view = FairyActPanelUI
  protected readonly event = garden
}
