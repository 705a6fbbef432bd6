/*
 * Gathers the event's panels in one module and runs their binder as soon as that module is loaded.
 */
import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { EventRewardPanel } from '../template/EventRewardPanel'
import { dig } from './digProfile'

export { ActDigTipsPanel } from '../template/ActDigTipsPanel'
export { ActDigPanel } from './ActDigPanel'

export class ActDigRewardPanel extends EventRewardPanel {
  protected readonly event = dig
}

ActDigBinder.bindAll()
