import { ActDigPanelUI } from '#gen/ui/ActDig'
import { EventPanel } from '../template/EventPanel'
import { dig } from './digProfile'

/** Digging for the treasures of old kings. */
export class ActDigPanel extends EventPanel<ActDigPanelUI> {
  static view = ActDigPanelUI
  protected readonly event = dig
}
