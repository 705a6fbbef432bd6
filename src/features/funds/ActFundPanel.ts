import { ActFundPanelUI } from '#gen/ui/ActivityDaily'
import { smallPicture } from '../../common/icons/pictures'
import { noticeText } from '../../common/notice'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configItems, FunctionUnLockType, fundGoods } from '../../tables'
import type { ActFundItemComp } from './ActFundItemComp'
import { FundsProxy } from './FundsProxy'
import { fundTypes, StepState } from './MyFundsDataPool'

/** Per page: the `Notice` row with the fund's name, and the setting with its total rewards. */
const funds = [
  { title: 267, promise: 'roleFund' },
  { title: 268, promise: 'magicFund' },
  { title: 269, promise: 'endlessFund' },
] as const

/** Events after which a step may have been reached, even without a tap of the player. */
const reached = ['EVENT_MAINHUD_ROLELEVEL_UPDATE', 'EVENT_MOFAZHEN_ZHAOHUAN', 'EVENT_WUJIN_INFO'] as const

/**
 * Three funds, one per page. The player gets a free gift for each step that he reaches, and better ones if he has
 * bought the fund.
 */
export class ActFundPanel extends PanelBase<ActFundPanelUI> {
  static view = ActFundPanelUI

  override initView() {
    const { btn_tab1, btn_tab2, btn_tab3 } = this.baseui
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_FUND_ROLE, btn_tab1.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_FUND_MAGIC, btn_tab2.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_FUND_ENDLESS, btn_tab3.img_red)
  }

  override addListeners() {
    const { btn_close, btn_buy, c1, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, this.buy)
    this.onItem(ls_item, this.takeReward)
    this.onChange(c1, this.refresh)
    this.onEvent('EVENT_ACT_FUND_REFRESHUI', this.refresh)
    for (const event of reached) this.onEvent(event, this.showSteps)
  }

  override beforeAdd(_: unknown, page = 0) {
    this.baseui.c1.page = page
    this.refresh()
  }

  private get type() {
    return fundTypes[this.baseui.c1.page]!
  }

  private refresh() {
    const { type } = this
    const { title, promise } = funds[type - 1]!
    const { c2, lbl_tittle, btn_buy, lbl_now, nd_icon1, lbl_res1, nd_icon2, lbl_res2 } = this.baseui
    const pool = GData.myFundsDataPool
    c2.page = pool.isBought(type) ? 1 : 0
    lbl_tittle.text = noticeText(title)
    const [first, second] = configItems(promise)
    for (const [icon, label, item] of [
      [nd_icon1, lbl_res1, first!],
      [nd_icon2, lbl_res2, second!],
    ] as const) {
      icon.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(item))
      label.text = item.count
    }
    btn_buy.title = priceText(fundGoods[type - 1]!)
    lbl_now.setVar('value', atOnceText(fundGoods[type - 1]!)).flushVars()

    this.showSteps()
    const states = pool.steps(type).map(step => pool.stateOf(step))
    const claimable = states.indexOf(StepState.CLAIMABLE)
    this.baseui.ls_item.scrollTo(claimable < 0 ? Math.max(0, states.lastIndexOf(StepState.TAKEN)) : claimable)
  }

  private showSteps() {
    this.baseui.ls_item.show(GData.myFundsDataPool.steps(this.type), (row, step) => row.setInfo(step))
    GRedPoint.check(RedPoint.MODULE_ACTGIFT_FUND)
  }

  /** The tower's fund isn't sold before the player can enter the tower, as he couldn't claim anything. */
  private buy() {
    const user = GData.myUserInfoPool
    const tower = FunctionUnLockType.ENDLESS
    if (this.type === 3 && !user.getFunctionUnlock(tower)) GFun.showMessage(user.getFunctionUnlockTips(tower))
    else GData.myStoreDataPool.reqStoreBuy(fundGoods[this.type - 1]!)
  }

  private takeReward({ data: { step } }: UIEvent<ActFundItemComp>) {
    if (GData.myFundsDataPool.stateOf(step) === StepState.CLAIMABLE)
      FundsProxy.reqActFund(step.fund_type, step.slot)
  }
}
