/*
 * Shows the slots with their workers, and what these have gathered. Opening draws what the pool
 * already holds and requests the current state, which is requested again every 30 seconds; labour
 * and resource events then draw the panel again. Collecting and speeding up first check whether
 * there is anything to gain, so that the player gets a reason instead of a useless request.
 */
import { FairyLaborPanelUI } from '#gen/ui/Fairy'
import { smallPicture } from '../../common/icons/pictures'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { AdType, configNumber, notices, ResType } from '../../tables'
import { cardTimer, type FairyLaborComp } from './FairyLaborComp'
import { FairyProxy } from './FairyProxy'

/**
 * The numbers go to the pool to add up the wages, while the rows get their list index, so each
 * number must equal its position.
 */
const slots = [0, 1, 2, 3]
/** How often the wages are requested, as they grow while the panel is open. */
const wagesMs = 30_000

/** The working fairies, and what they have earned. */
export class FairyLaborPanel extends PanelBase<FairyLaborPanelUI> {
  static view = FairyLaborPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_FAIRY_LABORINCOME, this.baseui.btn_get.img_red)
    this.baseui.nd_res0.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    const { btn_close, btn_info, btn_get, btn_speed, ls_labor } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_info, () => GView.showUI('FairyTipsPanel', { page: 1 }))
    this.onTap(btn_get, this.collect)
    this.onTap(btn_speed, this.speedUp)
    this.onItem(ls_labor, this.openSlot)
    this.onEvent('EVENT_FAIRY_LABORINFO', this.refresh)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
  }

  override beforeAdd() {
    FairyProxy.reqFairyLaborInfo()
    GTime.pacedLoop(wagesMs, this, () => FairyProxy.reqFairyLaborInfo())
    GRedPoint.check(RedPoint.MODULE_FAIRY_LABORINCOME)
    this.refresh()
  }

  override onRemoved() {
    // This timer is started by the slot with the month card and not by the panel, so it has to be
    // removed by its name.
    GTime.removeTimerEvent(cardTimer)
    GTime.clearAll(this)
  }

  private get wages() {
    // The wages of all slots together. A sum of 0 is taken to mean that nobody is working.
    return GData.myFairyDataPool.wagesIn(...slots)
  }

  private refresh() {
    const { ls_labor, nd_res0, lbl_gains, lbl_pregains, progress_gains, img_icon1, img_icon2 } = this.baseui
    const { fairyLaborGain } = GData.myFairyDataPool
    const most = configNumber('fairyWagesMost')
    ls_labor.show(slots, (slot, index) => slot.setInfo(index))
    nd_res0.setInfo(GData.myUserInfoPool.getRes(ResType.DRAGONSCALE))
    lbl_gains.setVar('value', fairyLaborGain).setVar('max', most).flushVars()
    progress_gains.max = most
    // The bar shows what can be collected now, whereas the label set next shows the wages of the
    // current workers.
    progress_gains.value = fairyLaborGain
    lbl_pregains.setVar('value', this.wages).flushVars()
    const scale = GData.myBagInfoPool.getItemInfoById(ResType.DRAGONSCALE)
    img_icon1.url = img_icon2.url = smallPicture(scale)
  }

  private openSlot({ data: slot }: UIEvent<FairyLaborComp>) {
    // A slot that is not open yet leads to the panel of the cards instead of the choice of a
    // fairy.
    if (GData.myFairyDataPool.isSlotOpen(slot.index)) GView.showUI('FairyChoosePanel', { param: slot.index })
    else GModule.openPanel('ActivityDaily', 'ActCardPanel', { page: 0 })
  }

  private collect() {
    // With nothing to collect, the wages tell the two reasons apart: if there are some, the
    // workers just have not earned anything yet.
    if (GData.myFairyDataPool.fairyLaborGain > 0) FairyProxy.reqFairyLaborGain()
    else GFun.showMessageNotice(this.wages ? notices.nothingEarned : notices.nobodyGathers)
  }

  private speedUp() {
    // The limit is checked first, so a player with no views left and no workers hears about the
    // limit.
    if (!GData.myAdsDataPool.leftOf(AdType.FAIRY_LABOR)) GFun.showMessageNotice(notices.usedUp)
    else if (!this.wages) GFun.showMessageNotice(notices.nobodyGathers)
    else GModule.openPanel('Common', 'TipsAdSkipPanel', { param: AdType.FAIRY_LABOR })
  }
}
