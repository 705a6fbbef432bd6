/*
 * Gathers the garden's panels in one module. Loading it runs the dig event's binder too, so the
 * garden need not wait for the dig panels to be loaded.
 */
import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { FairyActBinder } from '#gen/ui/FairyActBinder'
import { EventRewardPanel } from '../template/EventRewardPanel'
import { garden } from './gardenProfile'

export { FairyActConfigPanel } from './FairyActConfigPanel'
export { FairyActPanel } from './FairyActPanel'
export { FairyActTipsPanel } from './FairyActTipsPanel'

export class FairyActRewardPanel extends EventRewardPanel {
  protected readonly event = garden
}

ActDigBinder.bindAll()
FairyActBinder.bindAll()
