import { TreasureLibLvUpCompUI } from '#gen/ui/Treasure'
import { speedUpItem } from '../../common/dialogs/SpeedUpPanel'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { TimeTool } from '../../core/TimeTool'
import { TreasureProxy } from './TreasureProxy'

enum Page {
  FILLING,
  FULL,
  WAITING,
  HIGHEST,
}

/** Key of the AD row. */
const levelUpAd = 4
/** The server may offer a gift when silver runs short. */
const outOfSilver = 28
const waitTimer = 'TreasureLibLvUpComp'
const adTimer = 'TreasureLibLevelUpAdCd'

/** The way to the next level of the house: paid steps, then a wait that can be shortened. */
export class TreasureLibLvUpComp extends TreasureLibLvUpCompUI {
  override onCreate() {
    this.btn_levelup.on('tap', this.raise, this)
    this.btn_speedup.on('tap', this.speedUp, this)
    this.btn_timedown.on('tap', this.watchAd, this)
    this.btn_xiezhu.on('tap', this.askLegion, this)
  }

  /** Nobody looks any more. */
  rest() {
    GTime.removeTimerEvent(waitTimer)
    GTime.removeTimerEvent(adTimer)
  }

  private get info() {
    const { houseRow, TreasureLib } = GData.myTreasureDataPool
    const level = TreasureLib?.level ?? 1
    return {
      level,
      exp: TreasureLib?.exp ?? 0,
      end: TreasureLib?.next_exp_time ?? 0,
      row: houseRow,
      next: GData.aaa.sTreasureHouseDataPool.getLine(level + 1),
    }
  }

  setInfo() {
    const { level, exp, end, row, next } = this.info
    this.lbl_levelcur.setVar('value', level).flushVars()
    this.lbl_levelnext.setVar('value', level + 1).flushVars()
    this.ls_per.show(row.collage, (line, slots, kind) => line.setInfo(kind + 1, slots, next?.collage[kind]))
    this.progress_exp.max = row.schedule
    this.progress_exp.value = exp
    this.lbl_countdown.setVar('value', TimeTool.formatTime(row.time)).flushVars()
    this.showCost()
    this.showWait()
    GTime.removeTimerEvent(waitTimer)
    if (end) GTime.addTimerEvent(waitTimer, 1000, this, this.showWait)
    this.c1.page = end ? Page.WAITING : !next ? Page.HIGHEST : exp === row.schedule ? Page.FULL : Page.FILLING
  }

  showCost() {
    this.nd_cost.setInfoItem(this.info.row.cost[0]!)
  }

  private showWait() {
    this.lbl_levelupcountdown.text = TimeTool.formatTime(Math.max(0, GServer.getCountDown(this.info.end)))
  }

  showAd() {
    const left = GServer.getCountDown(GData.myAdsDataPool.getAdDataById(levelUpAd).cooldown)
    this.lbl_ad_cd.visible = this.btn_timedown.grayed = left > 0
    this.lbl_ad_cd.text = TimeTool.formatTime(left)
    if (left <= 0) GTime.removeTimerEvent(adTimer)
    else if (!GTime.hasTimer(adTimer)) GTime.addTimerEvent(adTimer, 1000, this, this.showAd)
  }

  private raise() {
    const { exp, row } = this.info
    const [cost] = row.cost
    if (exp === row.schedule || GData.myBagInfoPool.checkItemEnough(cost!))
      TreasureProxy.reqTreasureLibLevelUp()
    else {
      GData.myLimitGiftDataPool.sendTimelyGiftReq(outOfSilver)
      GFun.showGetWay(cost)
    }
  }

  private speedUp() {
    const { item, held } = speedUpItem()
    if (held) GView.showUI('TreasureSpeedUpPanel')
    else GFun.showGetWay(item)
  }

  private watchAd() {
    const { ad_num } = GData.myAdsDataPool.getAdDataById(levelUpAd)
    if (ad_num >= GData.aaa.sADDataPool.getLine(levelUpAd)!.daily_limit) GFun.showMessageNotice(208)
    else if (this.btn_timedown.grayed) GFun.showMessageNotice(252)
    else GModule.openPanel('Common', 'TipsAdSkipPanel', { param: levelUpAd })
  }

  private askLegion() {
    if (GData.myJunTuanDataPool?.isJoinJunTuan) TreasureProxy.reqLegionAssistCreate()
    else GFun.showMessageNotice(244)
  }
}
