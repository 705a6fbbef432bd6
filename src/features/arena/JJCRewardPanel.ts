/*
 * Shows the reward bands, the player's own rank with a claim button, and the time until the next
 * settlement. The selected page of `c1` determines the reward type, which filters the bands, finds
 * the player's reward, picks the countdown and is sent with a claim. A change of tab redraws
 * everything, the timer only the time, and new info only the rank and button.
 */
import { JJCRewardPanelUI } from '#gen/ui/JJC'
import { noticeText } from '../../common/notice'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { daySeconds, TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { notices } from '../../tables'
import { type Arena, jjc } from './arenas'

/** Seconds between the settlement of ranks at 22:00 and the end of the day or week. */
const evening = 2 * 3600

/** Seconds until the next settlement of the daily (1) or weekly (2) ranks. */
export function settlesIn(type: number) {
  const now = GServer.realSystemTime
  // At 20:30 the day has 3.5 hours left; less the 2 hours of the evening, the daily settlement is
  // 1.5 hours away.
  const left = (type === 1 ? TimeTool.getLastDayStartCount(now) : TimeTool.getWeekLastCount(now)) - evening
  // From 22:00 on, the next settlement is a full period later: at 23:00, 1 - 2 + 24 gives 23
  // hours. Exactly at 22:00 the difference is 0, which counts as past and gives 24.
  return left > 0 ? left : left + (type === 1 ? daySeconds : 7 * daySeconds)
}

/** The daily and weekly rewards for ranks. */
export class JJCRewardPanel extends PanelBase<JJCRewardPanelUI> {
  static view = JJCRewardPanelUI
  protected readonly arena: Arena = jjc

  override initView() {
    const { btn_meiri, btn_meizhou } = this.baseui
    GRedPoint.show(this.arena.redPoints.day, btn_meiri.img_red)
    GRedPoint.show(this.arena.redPoints.week, btn_meizhou.img_red)
  }

  override addListeners() {
    const { btn_close, btn_get, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_get, () => this.arena.claim(this.type))
    this.onChange(c1, this.showTab)
    this.onEvent(this.arena.events.info, this.showState)
  }

  override beforeAdd() {
    this.baseui.c1.page = 0
    // Called directly, so that the first drawing does not depend on a change of page.
    this.showTab()
    GTime.addTimerEvent(this.name, GTime.SECOND, this, this.showTime)
    GRedPoint.check(this.arena.redPoints.reward)
  }

  override onRemoved() {
    GTime.removeTimerEvent(this.name)
  }

  /** 1 for the daily reward, 2 for the weekly one. */
  private get type() {
    return this.baseui.c1.page + 1
  }

  private showTab() {
    const { ls_reward } = this.baseui
    const bands = this.arena.bands().filter(({ reward_type }) => reward_type === this.type)
    ls_reward.show(bands, (row, band) => row.setInfo(band))
    // The other tab may have been scrolled down.
    ls_reward.element.scrollTop = 0
    this.showTime()
    this.showState()
  }

  private showState() {
    const { btn_get, lbl_rank } = this.baseui
    const reward = this.arena.pool.getArenaRewardInofByType(this.type)
    // Without a reward this compares undefined with 0 and is false, so the button is locked,
    // though its title is the same as for a reward that can be taken.
    const canTake = reward?.rewarded === 0
    lbl_rank.text = reward?.rank ?? this.arena.unranked
    btn_get.title = noticeText(reward?.rewarded ? notices.taken : notices.take)
    btn_get.grayed = !canTake
    btn_get.touchable = canTake
  }

  private showTime() {
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime3(settlesIn(this.type))).flushVars()
  }
}
