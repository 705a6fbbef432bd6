/*
 * Shows the items of one gain message in a window. `beforeAdd` fills the list and, for some reward
 * codes, starts a countdown that ends in `removeSelf`; otherwise the window waits for a tap on
 * `nd_close`. `onAdded` then plays the animations, and `onRemoved` stops the timer.
 */
import type { RespItemGain } from '#gen/proto'
import { RewardPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { PANEL_AUTO_CLOSE_TIME } from '../CommonConst'
import { ListEffect } from '../effects/ListEffect'
import type { ItemStaticInfo } from '../itemInfo'

export interface RewardParam {
  msg: RespItemGain
  /** Shows raw stones without a frame. */
  yuanshinobg?: boolean
}

/** Reward codes whose window closes by itself. */
const trialEvent = 84
const closing = [50, trialEvent]

const isRawStone = ({ itemid }: ItemStaticInfo) => itemid >= 1001 && itemid <= 1033

/** The player's new items: special ones first, the others from common to precious. */
export class RewardPanel extends PanelBase<RewardPanelUI> {
  static view = RewardPanelUI

  override init() {
    this.setFullScreen()
  }

  override addListeners() {
    this.onTap(this.baseui.nd_close, this.removeSelf)
  }

  override beforeAdd({ msg, yuanshinobg = false }: RewardParam) {
    const { ls_item, lbl_extra, c1 } = this.baseui
    const closes = closing.includes(msg.op)
    c1.page = closes ? 1 : 0
    lbl_extra.visible = msg.op !== trialEvent
    // A countdown left from an earlier call would keep running beside the new one and could close
    // the window too soon.
    GTime.clear(this, this.countDown)
    if (closes) this.countDown(PANEL_AUTO_CLOSE_TIME)

    const special = describe(msg.sp)
    const usual = describe(msg.items).sort((a, b) => a.quality - b.quality)
    ls_item.show([...special, ...usual], (icon, item, index) => {
      icon.setGetted(false)
      icon.setInfo(item)
      // Compares with the filtered list, not `msg.sp`: entries that `describe` drops would
      // otherwise shift the border between special and usual items.
      icon.setStage(index < special.length ? 2 : 3)
      icon.setHasKuang(!(yuanshinobg && isRawStone(item)))
    })
    ls_item.scrollTo(0)
  }

  override onAdded() {
    this.baseui.t0.play()
    ListEffect.playPopEffect(this.baseui.ls_item)
  }

  override onRemoved() {
    GTime.clear(this, this.countDown)
  }

  /**
   * Calls itself once a second with one less: from 3 it shows 3, 2, 1, 0 and closes on reaching 0,
   * after three seconds.
   */
  private countDown(seconds: number) {
    this.baseui.lbl_time.setVar('value', seconds).flushVars()
    if (seconds > 0) GTime.once(1000, this, this.countDown, [seconds - 1])
    else this.removeSelf()
  }
}

const describe = (items: RespItemGain['items']) =>
  MsgStructAdapter.getMyItemDatas(items)
    .map(item => GData.myBagInfoPool.getItemStaticInfo(item))
    .filter(item => item !== null)
