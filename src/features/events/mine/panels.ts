import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { ActShimoBinder } from '#gen/ui/ActShimoBinder'
import { ActDigRewardPanel } from '../template/ActDigRewardPanel'
import { mine } from '../template/profiles'

export { ActShimoMainPanel } from './ActShimoMainPanel'
export { ActShimoSetPanel } from './ActShimoSetPanel'

export class ActShimoRewardPanel extends ActDigRewardPanel {
  protected override readonly event = mine
}

ActDigBinder.bindAll()
ActShimoBinder.bindAll()
