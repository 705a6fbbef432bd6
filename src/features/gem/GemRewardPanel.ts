/*
 * Lists the gems it is opened with, plays their pop effect once added, and holds the celebrations
 * back until it is removed.
 */
import type { Gem } from '#gen/proto'
import { GemRewardPanelUI } from '#gen/ui/Gem'
import { ListEffect } from '../../common/effects/ListEffect'
import { celebrations } from '../../common/rewards/celebrations'
import { PanelBase } from '../../core/PanelBase'

/** Shows new gems. Other rewards are shown after this panel has closed. */
export class GemRewardPanel extends PanelBase<GemRewardPanelUI> {
  static view = GemRewardPanelUI

  override beforeAdd(gems: Gem[]) {
    this.baseui.ls_item.show(gems, (tile, gem) => tile.setInfo(gem))
  }

  override onAdded() {
    // Needs the matching release in `onRemoved`, with the same key.
    celebrations.hold(this)
    ListEffect.playPopEffect(this.baseui.ls_item)
  }

  override onRemoved() {
    celebrations.release(this)
  }
}
