/*
 * Raises the wings one paid step at a time, by hand or in an automatic loop, and shows level,
 * experience, attributes and prices. `showCosts` sets the page from the price and the wing info,
 * and later steps read that page to tell a normal step from a rank-up. Steps only send requests;
 * the answers come back as events that redraw the display and let the gained experience float up.
 * The loop holds celebrations back until `stop`, which also runs on a refusal, on a reconnect and
 * at the highest level.
 */
import type { RespErr } from '#gen/proto'
import { WingLevelUpCompUI } from '#gen/ui/Wing'
import { LabelEffect } from '../../common/effects/LabelEffect'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { noticeText } from '../../common/notice'
import { celebrations } from '../../common/rewards/celebrations'
import { showAttribute } from '../../common/tips/rows/showAttribute'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { clock } from '../../engine/clock'
import { configNumber, isWingRankDue, notices, ResType, Shortage, wingStepCost } from '../../tables'
import { isWatched } from './isWatched'
import { WingProxy } from './WingProxy'
import { showSkinName, showStage } from './wingTexts'

/**
 * Page positions of `c1`: a normal step can be bought, a rank-up has to be bought first, or
 * nothing is left to buy.
 */
enum Page {
  RISING,
  RANK_DUE,
  HIGHEST,
}

/**
 * Milliseconds between automatic steps. A tick sends nothing while the last request is unanswered,
 * so slow answers lower the pace without queuing payments.
 */
const stepMs = 200

/** The floating text for each amount of gained experience. Other amounts have none. */
const gainTexts: [amounts: number[], show: typeof LabelEffect.moveUpAndFadeOut][] = [
  [[1, 2, 3, 4], LabelEffect.moveUpAndFadeOut],
  [[5, 6], LabelEffect.moveUpAndFadeOutPurple],
  [[10, 11], LabelEffect.moveUpAndFadeOutRed],
]
/** Horizontal offsets in design pixels. Texts that follow each other closely rise side by side. */
const columns = [0, 160, -160, 320]
/**
 * Milliseconds within which a text counts as closely following the one before.
 */
const columnMs = 1000

/** Raises the wings step by step to the next level and rank. */
export class WingLevelUpComp extends WingLevelUpCompUI {
  private preview!: FigurePreview
  private light?: AnimationNode
  /**
   * When the last text appeared and in which column, so that the next one can move aside.
   */
  private lastGain = { at: 0, column: 0 }

  override onCreate() {
    this.preview = new FigurePreview(this.nd_winganim)
    for (const resource of this.resources) resource.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  private get resources() {
    return [this.nd_res0, this.nd_res1, this.nd_res2]
  }

  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_rank, () => GView.showUI('WingRankPanel'))
    panel.onTap(this.btn_shengji, () => this.stepByHand())
    panel.onSureTap(this.btn_yjsj, () => this.start())
    panel.onTap(this.btn_tingzhi, () => this.stop())
    panel.onEvent('EVENT_WING_EXPADD', () => this.showGain())
    panel.onEvent('EVENT_WING_INFO', () => this.refresh())
    panel.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCosts())
    panel.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => route === 'ReqWingUpgrade' && this.stop())
    // A loop from before the connection was lost doesn't resume by itself; the player has to start
    // it again.
    panel.onEvent('EVENT_RECONNECT_FINISH', () => this.stop())
  }

  /**
   * The panel calls this when it shows the tab, so the tab opens with no loop running.
   */
  setInfo() {
    this.stop()
    this.refresh()
  }

  // --- display

  private refresh() {
    // Does nothing until the wing info and the row of its level exist. Prices are filled before
    // the branch, because the page has to change at the highest level too.
    const { wingInfo, skinRow } = this.pool
    const [row, next] = [this.pool.levelRow(), this.pool.levelRow(1)]
    if (!wingInfo || !row) return
    this.preview.show(skinRow?.show_skin ?? '')
    showSkinName(this.lbl_name)
    this.showCosts()
    if (next) {
      this.nd_levelrank.setInfo()
      // Pairs this level's attributes with the next level's by position, so both rows have to list
      // them in the same order.
      this.ls_attr.show(row.attr, (line, attribute, index) => line.setInfo(attribute, next.attr[index]))
      this.progress_exp.max = configNumber('wingExpDue')
      this.progress_exp.value = wingInfo.exp
    } else {
      // Nothing can be bought beyond this level, so a loop that has just reached it ends here.
      this.stop()
      showStage(this.lbl_level, row)
      this.ls_maxAttr.show(row.attr, (line, attribute) =>
        showAttribute(attribute, line.lbl_desc, line.lbl_value),
      )
    }
  }

  private get pool() {
    return GData.myWingDataPool
  }

  /** The price of the next step, or of the rank-up that is due. */
  private get cost() {
    const { wingInfo } = this.pool
    return wingInfo ? wingStepCost(wingInfo) : undefined
  }

  private showCosts() {
    const held = [ResType.GOLD, ResType.HUOYU, ResType.FENGHUANGYU]
    for (const [index, resource] of this.resources.entries())
      resource.setInfo(GData.myUserInfoPool.getRes(held[index]!))
    const { cost } = this
    // A missing price is tested first, and a price exists only with wing info, so the assertion on
    // `wingInfo` holds. Without wing info the page is the same as at the highest level.
    this.c1.page = !cost ? Page.HIGHEST : isWingRankDue(this.pool.wingInfo!) ? Page.RANK_DUE : Page.RISING
    if (!cost) return
    this.btn_shengji.title = this.c1.page === Page.RANK_DUE ? '升 阶' : '升 级'
    this.nd_cost0.setInfoItem(cost[0]!)
    this.nd_cost1.setInfoItem(cost[1]!)
  }

  /** Shows the gained experience. Only one light plays at a time, however fast the steps follow. */
  private showGain() {
    // A light that still plays is left alone. A new one starts only once the last has been
    // disposed of.
    if (!this.light || this.light.disposed) {
      const light = GAnim.playSpineAnimOnce('shengjiliuguang', this.nd_anim, 0, 0, null, 0.8)
      this.light = GModule.addDisposeSpineAnim('Wing', light)
    }
    // Automatic steps continue below the result of a rank-up, which no text may cover.
    if (GView.getUI('WingRankSuccessPanel', false)?.layer) return
    const gain = this.pool.wingExpAdd?.exp_add ?? 0
    const show = gainTexts.find(([amounts]) => amounts.includes(gain))?.[1]
    // An amount such as 7 has no text and leaves `lastGain` as it was, so it takes up no column.
    if (!show) return
    const isClose = clock.now - this.lastGain.at < columnMs
    // Texts 200 ms apart use columns 0, 1, 2, 3 and then 0 again, which puts them at 240, 400, 80,
    // 560 and 240. Each is compared with the text just before it, so the cycle goes on during a
    // fast loop and returns to column 0 after a pause of a second.
    const column = isClose ? (this.lastGain.column + 1) % columns.length : 0
    this.lastGain = { at: clock.now, column }
    const { x, y } = this.progress_exp.toStage(240 + columns[column]!, -20)
    show(`${noticeText(notices.wingExperience)}+${gain}`, x, y)
  }

  // --- steps

  private stepByHand() {
    // By hand, a rank-up opens a panel that shows its price and gains. The loop calls `step`
    // directly and so buys a due rank-up without that panel.
    if (this.c1.page === Page.RANK_DUE) GView.showUI('WingRankUsePanel')
    else this.step()
  }

  /** Starts automatic steps. Celebrations wait until they have ended. */
  private start() {
    celebrations.hold(this)
    this.c2.page = 1
    GTime.pacedLoop(stepMs, this, this.goOn)
  }

  /**
   * Also runs when no loop is active, such as each time the tab is filled. The timer is found by
   * the same object and method that `start` gave it.
   */
  stop() {
    this.c2.page = 0
    GTime.clear(this, this.goOn)
    celebrations.release(this)
  }

  /**
   * Checks on every tick, so opening another panel on top ends the loop before the next payment.
   */
  private goOn() {
    if (isWatched()) this.step()
    else this.stop()
  }

  /** Pays for the next step or rank. If items are missing, shows where to get them. */
  private step() {
    const { cost } = this
    if (!cost) return this.stop()
    const short = GData.myBagInfoPool.checkItemsEnough(cost)
    if (!short) return WingProxy.reqWingUpgrade()
    // Comes before the hint, so that the loop doesn't ask again for an item that is still lacking.
    this.stop()
    GFun.showGetWay(short)
    // Asks for the gift offer only if a normal step lacks its second item. Lacking the first item,
    // or anything for a rank-up, just shows where to get it.
    if (this.c1.page === Page.RISING && short.itemid === cost[1]!.itemid)
      GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.FEATHERS)
  }
}
