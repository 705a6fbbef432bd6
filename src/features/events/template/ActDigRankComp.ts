/*
 * Shows the reward bands, the ranked players and the player's own row. Opening the tab draws what
 * the pool already holds and asks for the ranks; their arrival triggers another refresh through
 * the event.
 */
import { ActDigRankCompUI } from '#gen/ui/ActDig'
import type { PanelBase } from '../../../core/PanelBase'
import { bandOf } from '../../../tables'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './EventProfile'

/** The ranking: the rewards, the best players, and the player's own rank. */
export class ActDigRankComp extends ActDigRankCompUI implements EventTab {
  private event?: EventProfile

  addListeners(window: PanelBase) {
    window.onTap(this.btn_rank, () => this.event?.askRanks())
    window.onEvent('EVENT_WEEKEVENT_RANKS', () => this.refresh())
  }

  setInfo(event: EventProfile) {
    this.event = event
    this.lbl_score.text = event.scoreName
    this.ls_reward.show(event.pool.rankCfg, (row, band) => row.setInfo(band))
    this.refresh()
    this.ls_role.scrollTo(0)
    event.askRanks()
  }

  private refresh() {
    // The event can arrive before the tab has been opened for the first time.
    if (!this.event) return
    const { pool, scoreItem } = this.event
    this.ls_role.show(pool.rankData ?? [], (row, role) => row.setInfo(role, scoreItem))
    // Appears only for a ranking that has arrived empty, not while `rankData` is still undefined.
    this.lbl_none.visible = pool.rankData?.length === 0
    this.nd_reward_user.visible = !!pool.rankData
    const rank = pool.userRankData?.rank
    // A player without a rank is looked up as 0, while the row still receives the undefined rank.
    this.nd_reward_user.setInfo(bandOf(pool.rankCfg, rank ?? 0), rank)
  }
}
