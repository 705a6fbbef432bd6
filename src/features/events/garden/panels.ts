import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { FairyActBinder } from '#gen/ui/FairyActBinder'
import { ActDigRewardPanel } from '../template/ActDigRewardPanel'
import { garden } from '../template/profiles'

export { FairyActPanel } from './FairyActPanel'

export class FairyActRewardPanel extends ActDigRewardPanel {
  protected override readonly event = garden
}

ActDigBinder.bindAll()
FairyActBinder.bindAll()
