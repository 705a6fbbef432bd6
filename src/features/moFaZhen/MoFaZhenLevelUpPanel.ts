import type { RespLegionAssistCreate } from '#gen/proto'
import { MoFaZhenLevelUpPanelUI } from '#gen/ui/MoFaZhen'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { speedUpItem } from './speedUpItem'

enum Page {
  FILLING,
  FULL,
  WAITING,
  HIGHEST,
}

/** Key of the AD row. */
const levelUpAd = 3
const waitTimer = 'MoFaZhenLevelUpPanel'
const adTimer = 'MoFaZhenLevelUpAdCd'

/** The circle's level: what it brings, and the way to the next one. */
export class MoFaZhenLevelUpPanel extends PanelBase<MoFaZhenLevelUpPanelUI> {
  static view = MoFaZhenLevelUpPanelUI

  override initView() {
    const { img_red1, img_red2, img_red3 } = this.baseui
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_GOUMAI, img_red1)
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_SHENJI, img_red2)
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_JIASU, img_red3)
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_levelup, () => MoFaZhenProxy.reqSummonGateUpgrade())
    this.onTap(ui.btn_buy, this.payStep)
    this.onTap(ui.btn_speedup, this.speedUp)
    this.onTap(ui.btn_timedown, this.watchAd)
    this.onTap(ui.btn_xiezhu, this.askLegion)
    this.onTap(ui.btn_zrkey, this.openKey)
    this.onEvent('EVENT_MOFAZHEN_ZHAOHUAN', this.showLevel)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCost)
    this.onEvent('EVENT_ACT_AD', this.showAd)
    this.onEvent('EVENT_JUNTUAN_ASSIST_RESULT', (_, { result }: RespLegionAssistCreate) =>
      GFun.showMessageNotice(result === 0 ? 115 : 116),
    )
  }

  override beforeAdd() {
    this.showLevel()
    this.showAd()
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN)
  }

  override onRemoved() {
    GTime.removeTimerEvent(waitTimer)
    GTime.removeTimerEvent(adTimer)
  }

  private showLevel() {
    const { row, nextRow, mofazhenInfo, isHighest } = GData.myMoFaZhenDataPool
    const { level = 0, exp = 0 } = mofazhenInfo
    const ui = this.baseui
    ui.lbl_levelcur.setVar('value', level).flushVars()
    ui.lbl_levelnext.setVar('value', level + 1).flushVars()
    ui.lbl_maxlevel.setVar('value', level).flushVars()
    const [lowest, best] = row.quality_show.map(([quality]) => quality!) as [number, number]
    const chances = row.quality_probability.slice(lowest - 1, best)
    ui.ls_per.show(chances, (bar, chance, index) =>
      bar.setInfo(chance, nextRow.quality_probability[lowest - 1 + index]!),
    )
    ui.ls_maxlevel.show(isHighest ? chances : [], (bar, chance) => bar.setInfo(chance))
    ui.progress_exp.max = row.schedule
    ui.progress_exp.value = exp
    ui.lbl_countdown.setVar('value', TimeTool.formatTime(row.time)).flushVars()
    this.showCost()

    const isWaiting = this.showWait() > 0
    if (isWaiting) GTime.addTimerEvent(waitTimer, 1000, this, this.showWait)
    ui.c1.page = isWaiting
      ? Page.WAITING
      : isHighest
        ? Page.HIGHEST
        : exp === row.schedule
          ? Page.FULL
          : Page.FILLING
  }

  private showCost() {
    this.baseui.nd_cost.setInfoItem(GData.myMoFaZhenDataPool.row.cost[0]!)
  }

  /** When it is over, the server tells the new level. */
  private showWait() {
    const left = GServer.getCountDown(GData.myMoFaZhenDataPool.mofazhenInfo.next_exp_time ?? 0)
    this.baseui.lbl_levelupcountdown.text = TimeTool.formatTime(Math.max(0, left))
    if (left <= 0) GTime.removeTimerEvent(waitTimer)
    return left
  }

  private showAd() {
    const { cooldown } = GData.myAdsDataPool.getAdDataById(levelUpAd)
    const left = GServer.getCountDown(cooldown)
    const { lbl_ad_cd, btn_timedown } = this.baseui
    lbl_ad_cd.visible = btn_timedown.grayed = left > 0
    lbl_ad_cd.text = TimeTool.formatTime(left)
    if (left <= 0) GTime.removeTimerEvent(adTimer)
    else if (!GTime.hasTimer(adTimer)) GTime.addTimerEvent(adTimer, 1000, this, this.showAd)
  }

  private payStep() {
    const [cost] = GData.myMoFaZhenDataPool.row.cost
    if (GData.myBagInfoPool.checkItemEnough(cost!)) MoFaZhenProxy.reqSummonGateUpgrade()
    else GFun.showGetWay(cost)
  }

  private speedUp() {
    const { item, held } = speedUpItem()
    if (held) GView.showUI('MoFaZhenSpeedUpPanel')
    else GFun.showGetWay(item)
  }

  private watchAd() {
    const { ad_num } = GData.myAdsDataPool.getAdDataById(levelUpAd)
    if (ad_num >= GData.aaa.sADDataPool.getLine(levelUpAd)!.daily_limit) GFun.showMessageNotice(208)
    if (this.baseui.btn_timedown.grayed) GFun.showMessageNotice(252)
    else GModule.openPanel('Common', 'TipsAdSkipPanel', { param: levelUpAd })
  }

  private askLegion() {
    if (GData.myJunTuanDataPool?.isJoinJunTuan) MoFaZhenProxy.reqLegionAssistCreate()
    else GFun.showMessageNotice(244)
  }

  private openKey() {
    const hasKey = !!GData.myActZRDataPool?.zrKeyData.length
    GModule.openPanel('ActZRKey', hasKey ? 'ActZRKeyAttrPanel' : 'ActZRKeyPanel')
  }
}
