import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { TimeTool } from '../../core/TimeTool'
import type { Component, Controller, Label, ProgressBar } from '../../engine/ui'
import { CommonProxy } from '../../net/CommonProxy'
import { type MyItemData, notices } from '../../tables'
import type { ResInfoCost } from '../icons/ResInfoCost'
import type { Wait } from './SpeedUpPanel'
import { hourglass, type TimedLevel } from './timedLevel'

/** Pages of `c1`. */
enum Page {
  FILLING,
  FULL,
  WAITING,
  HIGHEST,
}

/** Children that all screens with such a level have. */
interface Parts extends Component {
  c1: Controller
  progress_exp: ProgressBar
  /** Price of a step. */
  nd_cost: ResInfoCost
  /** Duration of the next level-up, and the remaining time. */
  lbl_countdown: Label
  lbl_levelupcountdown: Label
  /** Pay a step, and start the wait once all steps are paid. Some screens have one button for both. */
  btn_buy?: Component
  btn_levelup: Component
  btn_speedup: Component
  btn_xiezhu: Component
  /** The button for an ad, and the time until the next one. */
  btn_timedown?: Component
  lbl_ad_cd?: Label
}

interface Kind {
  level(): TimedLevel
  /** Requests: pay a step or start the level-up, and shorten the wait. */
  raise(): void
  speedUp: Wait['speedUp']
  /** The `AD` row that shortens the wait, and the kind of help to ask the legion for. */
  ad?: number
  help?: number
  /** Runs when the player lacks an item. The default shows where to get more. */
  lacks?(item: MyItemData): void
}

/** The progress to the next level of something, for all screens that show one. */
export class TimedLevelView {
  /** Whether the page of the wait is showing; undefined while the screen is closed. */
  private waits?: boolean

  constructor(
    private readonly parts: Parts,
    private readonly kind: Kind,
  ) {
    parts.btn_buy?.on('tap', this.raise, this)
    parts.btn_levelup.on('tap', this.raise, this)
    parts.btn_speedup.on('tap', this.speedUp, this)
    parts.btn_timedown?.on('tap', this.watchAd, this)
    parts.btn_xiezhu.on('tap', this.askLegion, this)
    parts.btn_xiezhu.visible = !!kind.help
  }

  /** Stops the timer when the screen closes. */
  rest() {
    GTime.clearAll(this)
    this.waits = undefined
  }

  show() {
    const { exp, end, row, isHighest } = this.kind.level()
    const { c1, progress_exp, lbl_countdown } = this.parts
    progress_exp.max = row.schedule
    progress_exp.value = exp
    lbl_countdown.text = TimeTool.formatTime(row.time)
    c1.page = end ? Page.WAITING : isHighest ? Page.HIGHEST : exp === row.schedule ? Page.FULL : Page.FILLING
    // At the start and the end of a wait, another button comes up by itself.
    if (this.waits === !end) GView.surprise(this.parts)
    this.waits = !!end
    this.showCost()
    this.showTimes()
    GTime.loop(GTime.SECOND, this, this.showTimes, null, true)
  }

  showCost() {
    this.parts.nd_cost.setInfoItem(this.kind.level().row.cost[0]!)
  }

  /** The server reports the new level when the wait is over. */
  private showTimes() {
    const left = GServer.getCountDown(this.kind.level().end)
    const { lbl_levelupcountdown, lbl_ad_cd, btn_timedown } = this.parts
    lbl_levelupcountdown.text = TimeTool.formatTime(Math.max(0, left))
    if (!lbl_ad_cd || !btn_timedown) return
    lbl_ad_cd.visible = btn_timedown.grayed = this.adPause > 0
    lbl_ad_cd.text = TimeTool.formatTime(this.adPause)
  }

  private get adPause() {
    return GServer.getCountDown(GData.myAdsDataPool.getAdDataById(this.kind.ad!).cooldown)
  }

  private readonly end = () => this.kind.level().end

  private lacks(item: MyItemData) {
    if (this.kind.lacks) this.kind.lacks(item)
    else GFun.showGetWay(item)
  }

  private raise() {
    const { exp, row } = this.kind.level()
    const [cost] = row.cost
    if (exp === row.schedule || GData.myBagInfoPool.checkItemEnough(cost!)) this.kind.raise()
    else this.lacks(cost!)
  }

  private speedUp() {
    const { item, held } = hourglass()
    const param: Wait = { end: this.end, speedUp: this.kind.speedUp }
    if (held) GModule.openPanel('Common', 'SpeedUpPanel', { param })
    else this.lacks(item)
  }

  private watchAd() {
    const ad = this.kind.ad!
    if (!GData.myAdsDataPool.leftOf(ad)) GFun.showMessageNotice(notices.timesUsedUp)
    else if (this.adPause > 0) GFun.showMessageNotice(notices.adPauses)
    else GModule.openPanel('Common', 'TipsAdSkipPanel', { param: ad })
  }

  private askLegion() {
    if (GData.myJunTuanDataPool?.isJoinJunTuan) CommonProxy.reqLegionAssistCreate(this.kind.help!)
    else GFun.showMessageNotice(notices.legionBeforeHelp)
  }
}
