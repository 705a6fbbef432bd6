import type { LandRes } from '#gen/proto'
import { LingDiResFightPanelUI } from '#gen/ui/LingDi'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { showFights } from './fightHistory'
import { LingDiProxy } from './LingDiProxy'

/** A place where somebody else gathers: from his own land the player drives him off. */
export class LingDiResFightPanel extends PanelBase<LingDiResFightPanelUI> {
  static view = LingDiResFightPanelUI
  private place!: LandRes

  override initView() {
    this.baseui.nd_count.setShowMode(ResInfoShowMode.SHOW_NUM)
    // Nobody can be called for help.
    this.baseui.btn_qiuzhu.visible = false
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onSureTap(this.baseui.btn_quzhu, this.driveOff)
    this.onEvent('EVENT_LINGDI_RES_RECORD', this.showHistory)
    // Somebody has come or gone: what could be done here no longer can.
    this.onEvent('EVENT_LINGDI_RES_INFO', (_, { res }) => {
      if (res?.land_id !== this.place.land_id || GView.isLeaving(this.name)) return
      if (!res.worker) GFun.showMessageNotice(notices.farmersHaveLeft)
      this.removeSelf()
    })
  }

  override beforeAdd(place: LandRes) {
    const { nd_res, nd_count, nd_head, lbl_name, btn_quzhu } = this.baseui
    this.place = place
    LingDiProxy.reqLandResRecord(place.land_id)
    const worker = place.worker ?? GData.myUserInfoPool.getSelfPlayerAvatar()
    nd_res.setInfo(place)
    nd_count.setInfoItem(GData.aaa.sTerritoryDataPool.getLine(place.res_id)!.resource[0]!)
    nd_head.setInfo(worker)
    lbl_name.text = worker.name
    btn_quzhu.grayed = !!place.owner
    this.showHistory()
    this.everySecond(() => nd_res.showTime())
  }

  private showHistory() {
    this.baseui.c1.page = showFights(this.baseui.ls_record, this.place.land_id) ? 1 : 0
  }

  private driveOff() {
    if (this.place.owner) return
    LingDiProxy.reqLandFight(this.place.land_id)
    this.removeSelf()
  }
}
