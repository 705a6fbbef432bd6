import { VipPanelUI } from '#gen/ui/Vip'
import { speedUpItem } from '../../common/dialogs/SpeedUpPanel'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { VipProxy } from './VipProxy'

enum Page {
  FILLING,
  FULL,
  WAITING,
  HIGHEST,
}

const waitTimer = 'VipPanel'
const tooLittle = 229

const rowOf = (level: number) => GData.aaa.sVipDataPool.getLine(level)

/** What each VIP level brings, and the way to the next one. */
export class VipPanel extends PanelBase<VipPanelUI> {
  static view = VipPanelUI
  /** The level whose privileges are shown. */
  private shownLevel = 0

  override initView() {
    const { img_red1, img_red2, img_red3, btn_xiezhu } = this.baseui
    GRedPoint.show(RedPoint.MODULE_VIP_GOUMAI, img_red1)
    GRedPoint.show(RedPoint.MODULE_VIP_SHENGJI, img_red2)
    GRedPoint.show(RedPoint.MODULE_VIP_JIASU, img_red3)
    btn_xiezhu.visible = false
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_left, () => this.browse(this.shownLevel - 1))
    this.onTap(ui.btn_right, () => this.browse(this.shownLevel + 1))
    this.onTap(ui.btn_goumai, this.payStep)
    this.onTap(ui.btn_shengji, () => VipProxy.reqBuyVip())
    this.onTap(ui.btn_jiasu, this.speedUp)
    this.onTap(ui.btn_jianshao, () => GFun.showMessage('还没接入广告系统'))
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCost)
    this.onEvent('EVENT_VIP_DETAIL_UPDATE', this.refresh)
    this.onEvent('EVENT_VIP_LV_UPDATE', () => {
      this.browse(this.level)
      this.refresh()
    })
  }

  override beforeAdd() {
    this.refresh()
    this.browse(this.highestToSee)
  }

  override onRemoved() {
    GTime.removeTimerEvent(waitTimer)
  }

  private get level() {
    return GData.myUserInfoPool.vip
  }

  private get isHighest() {
    return !rowOf(this.level + 1)
  }

  private get highestToSee() {
    return this.isHighest ? this.level : this.level + 1
  }

  private browse(level: number) {
    const { btn_left, btn_right, lbl_lv, ls_desc } = this.baseui
    this.shownLevel = Math.max(0, Math.min(level, this.highestToSee))
    btn_left.visible = this.shownLevel > 0
    btn_right.visible = this.shownLevel < this.highestToSee
    lbl_lv.text = String(this.shownLevel)
    ls_desc.show(rowOf(this.shownLevel)!.desc, (row, line) => row.setInfo(line))
  }

  private refresh() {
    const { schedule, time } = rowOf(this.level)!
    const { exp = 0, next_time = 0 } = GData.myUserInfoPool.vipInfo ?? {}
    const ui = this.baseui
    ui.lbl_curlv.setVar('value', this.level).flushVars()
    ui.lbl_costtime.text = TimeTool.formatTime(time)
    ui.progress_exp.max = schedule
    ui.progress_exp.value = exp
    this.showCost()
    this.showWait()
    GTime.removeTimerEvent(waitTimer)
    if (next_time) GTime.addTimerEvent(waitTimer, 1000, this, this.showWait)
    ui.c1.page = next_time
      ? Page.WAITING
      : this.isHighest
        ? Page.HIGHEST
        : exp === schedule
          ? Page.FULL
          : Page.FILLING
    GRedPoint.check(RedPoint.MODULE_VIP)
  }

  private showCost() {
    this.baseui.nd_cost.setInfoItem(rowOf(this.level)!.cost[0]!)
  }

  private showWait() {
    const left = GServer.getCountDown(GData.myUserInfoPool.vipInfo?.next_time ?? 0)
    this.baseui.lbl_countdown.text = TimeTool.formatTime(Math.max(0, left))
  }

  private payStep() {
    const [cost] = rowOf(this.level)!.cost
    if (GData.myBagInfoPool.checkItemEnough(cost!)) VipProxy.reqBuyVip()
    else GFun.showMessageNotice(tooLittle)
  }

  private speedUp() {
    if (speedUpItem().held) GView.showUI('VipSpeedUpPanel')
    else GFun.showMessageNotice(tooLittle)
  }
}
