/*
 * Shows the ranking from the pool next to the table of rewards. The list may not be there yet on
 * opening, so `refresh` runs then, again on the answer, and on each change of page. The countdown
 * runs separately each second.
 */
import { WujinRankPanelUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'

const over = '已结束'

/** This week's ranking, and the rewards for ranks. */
export class WujinRankPanel extends PanelBase<WujinRankPanelUI> {
  static view = WujinRankPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.refresh)
    this.onEvent('EVENT_WUJIN_RANK', this.refresh)
  }

  /**
   * The first argument is not used; the second picks the page to open on.
   */
  override beforeAdd(_: unknown, page = 0) {
    this.baseui.c1.page = page
    this.refresh()
    this.everySecond(this.showTime)
  }

  private refresh() {
    const { ls_info, nd_playerrank, ls_reward, nd_playerReward } = this.baseui
    const { rankList, playerRank, playerReward } = GData.myWujinDataPool
    // Until the list arrives, the player's own rows are hidden, as his rank isn't known.
    nd_playerrank.visible = nd_playerReward.visible = !!rankList
    ls_info.show(rankList ?? [], (row, role) => row.setInfo(role))
    nd_playerrank.setInfo(playerRank)
    const bands = GData.aaa.sEndlessRankDataPool.getLines()
    ls_reward.show(bands, (row, { upper, lower, reward }) => row.setInfo(upper, lower, reward))
    const rank = playerRank?.rank ?? 0
    // His own row is a range of one rank: rank 7 goes in as 7 to 7. Rank 0 selects the look for a
    // player without a rank.
    nd_playerReward.setInfo(rank, rank, playerReward?.reward ?? [])
  }

  private showTime() {
    const { open, deadline } = GData.myWujinDataPool.endlessData
    const left = Math.max(0, GServer.getCountDown(deadline))
    this.baseui.lbl_timer.setVar('value', open === 1 ? TimeTool.formatTime3(left) : over).flushVars()
  }
}
