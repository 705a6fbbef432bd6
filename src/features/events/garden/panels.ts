import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { FairyActBinder } from '#gen/ui/FairyActBinder'
import { ActDigRewardPanel } from '../template/ActDigRewardPanel'
import { garden } from '../template/profiles'

export { FairyActConfigPanel } from './FairyActConfigPanel'
export { FairyActPanel } from './FairyActPanel'
export { FairyActTipsPanel } from './FairyActTipsPanel'

export class FairyActRewardPanel extends ActDigRewardPanel {
  protected override readonly event = garden
}

ActDigBinder.bindAll()
FairyActBinder.bindAll()
