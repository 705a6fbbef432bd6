/*
 * Lets the player leaf through the privileges of the VIP levels and pay for, start or speed up the
 * next one. `browse` draws the privileges of one level, while `refresh` draws the player's own
 * level and progress and rechecks the red points. The progress is left to `TimedLevelView`, which
 * gets its data and requests as callbacks. All this needs the VIP data, so `checkNeedOpen` returns
 * false until it is there.
 */
import { VipPanelUI } from '#gen/ui/Vip'
import { TimedLevelView } from '../../common/timedLevel/TimedLevelView'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'
import { VipProxy } from './VipProxy'
import { vipLevel } from './vipLevel'

/** The privileges of each VIP level, and the buttons to reach the next one. */
export class VipPanel extends PanelBase<VipPanelUI> {
  static view = VipPanelUI
  private levelUp!: TimedLevelView
  /** The level whose privileges are shown. */
  private shownLevel = 0

  override initView() {
    const { img_red1, img_red2, img_red3 } = this.baseui
    GRedPoint.show(RedPoint.MODULE_VIP_GOUMAI, img_red1)
    GRedPoint.show(RedPoint.MODULE_VIP_SHENGJI, img_red2)
    GRedPoint.show(RedPoint.MODULE_VIP_JIASU, img_red3)
    this.levelUp = new TimedLevelView(this.baseui, {
      level: () => vipLevel()!,
      raise: () => VipProxy.reqBuyVip(),
      speedUp: (item, count) => VipProxy.reqSpeedVip(item, count),
      lacks: () => GFun.showMessageNotice(notices.itemsShort),
    })
  }

  override addListeners() {
    const { btn_close, btn_left, btn_right } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_left, () => this.browse(this.shownLevel - 1))
    this.onTap(btn_right, () => this.browse(this.shownLevel + 1))
    this.onEvent('EVENT_ROLE_RES_UPDATE', () => this.levelUp.showCost())
    this.onEvent('EVENT_VIP_DETAIL_UPDATE', this.refresh)
    this.onEvent('EVENT_VIP_LV_UPDATE', () => {
      // A new level also turns the page to that level. Mere progress leaves the page where the
      // player put it.
      this.browse(this.level)
      this.refresh()
    })
  }

  override checkNeedOpen() {
    return !!vipLevel()
  }

  override beforeAdd() {
    this.refresh()
    this.browse(this.highestToSee)
  }

  override onRemoved() {
    this.levelUp.rest()
  }

  private get level() {
    return GData.myUserInfoPool.vip
  }

  private get highestToSee() {
    // One level past the player's own can be previewed: at level 3 he sees 0 to 4. On the highest
    // level there is no next row to show.
    return vipLevel()!.isHighest ? this.level : this.level + 1
  }

  private browse(level: number) {
    const { btn_left, btn_right, lbl_lv, ls_desc } = this.baseui
    // Keeps the page within the rows that exist: if 4 is the highest to see, 5 becomes 4 and -1
    // becomes 0.
    this.shownLevel = Math.max(0, Math.min(level, this.highestToSee))
    btn_left.visible = this.shownLevel > 0
    btn_right.visible = this.shownLevel < this.highestToSee
    lbl_lv.text = String(this.shownLevel)
    const { desc } = GData.aaa.sVipDataPool.getLine(this.shownLevel)!
    ls_desc.show(desc, (row, line) => row.setInfo(line))
  }

  private refresh() {
    this.baseui.lbl_curlv.setVar('value', this.level).flushVars()
    this.levelUp.show()
    GRedPoint.check(RedPoint.MODULE_VIP)
  }
}
