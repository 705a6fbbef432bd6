/*
 * Gathers the panels that `feature.ts` loads on demand, and binds their views on loading.
 */
import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { ActShimoBinder } from '#gen/ui/ActShimoBinder'
import { EventRewardPanel } from '../template/EventRewardPanel'
import { mine } from './mineProfile'

export { ActShimoMainPanel } from './ActShimoMainPanel'
export { ActShimoSetPanel } from './ActShimoSetPanel'

export class ActShimoRewardPanel extends EventRewardPanel {
  protected readonly event = mine
}

// `ActDig` is bound too, as the shared event tabs are built on its views.
ActDigBinder.bindAll()
ActShimoBinder.bindAll()
