/*
 * Shows the level just reached, with a line about the level two above it, while an animation
 * plays. The animation gets the callback that starts a visible countdown, and the countdown
 * removes the panel when it runs out. A tap on the mask can close it earlier, but not in the first
 * second. Closing stops the timers and releases the animation.
 */
import { RoleLevelUpPanelUI } from '#gen/ui/MainHUD'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GSound } from '../../core/GSound'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'

const secondsShown = 5

/** Celebrates a new level, and closes by itself. */
export class RoleLevelUpPanel extends PanelBase<RoleLevelUpPanelUI> {
  static view = RoleLevelUpPanelUI
  private mayClose = false
  private secondsLeft = 0
  private anim?: AnimationNode

  override beforeAdd() {
    const { level } = GData.myUserInfoPool
    const { c1, lbl_lv, lbl_desc, nd_anim } = this.baseui
    c1.page = 0
    lbl_lv.text = level
    // At level 10 this looks for the row of level 12; near the end of the table there is none and
    // the text stays hidden.
    lbl_desc.visible = !!GData.aaa.sRoleUpgradeDataPool.getLine(level + 2)
    lbl_desc.setVar('value', level + 2).flushVars()
    this.anim = GAnim.playUIAnimOnce('levelup', nd_anim, 0, 0, Handler.create(this, this.startCountdown))
    this.mayClose = false
    GTime.once(1000, this, () => {
      this.mayClose = true
    })
    GSound.playEffect('shengji')
  }

  override onMaskTap() {
    if (this.mayClose) this.removeSelf()
  }

  override onClose() {
    // Without this the countdown would go on ticking for a closed panel.
    GTime.clearAll(this)
    this.anim?.release()
    // Level 2 unlocks the gift for new players.
    const { level } = GData.myUserInfoPool
    if (level === 2) GEvent.dispatch('EVENT_ACT_OPEN_NEWGIFT', level)
    super.onClose()
  }

  private startCountdown() {
    this.baseui.c1.page = 1
    this.secondsLeft = secondsShown
    this.showSeconds()
    GTime.loop(1000, this, this.countDown)
  }

  private countDown() {
    this.secondsLeft--
    this.showSeconds()
    // Shows 5 at first, then 4 down to 0, and closes on the fifth tick.
    if (!this.secondsLeft) this.removeSelf()
  }

  private showSeconds() {
    this.baseui.lbl_time.setVar('value', this.secondsLeft).flushVars()
  }
}
