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

/** A place where another player's farmers work. If the land is the player's own, he can drive them off. */
export class LingDiResFightPanel extends PanelBase<LingDiResFightPanelUI> {
  static view = LingDiResFightPanelUI
  private place!: LandRes

  override initView() {
    this.baseui.nd_count.setShowMode(ResInfoShowMode.SHOW_NUM)
    // Hidden, as the player can't call anybody for help.
    this.baseui.btn_qiuzhu.visible = false
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onSureTap(this.baseui.btn_quzhu, this.driveOff)
    this.onEvent('EVENT_LINGDI_RES_RECORD', this.showHistory)
    this.onEvent('EVENT_LINGDI_RES_INFO', (_, { res }) => {
      if (res?.land_id === this.place.land_id) this.follow(res)
    })
  }

  override beforeAdd(place: LandRes) {
    LingDiProxy.reqLandResRecord(place.land_id)
    this.show(place)
    this.everySecond(() => this.baseui.nd_res.showTime())
  }

  /** Farmers have come to this place or left it. After the player's own request the panel is already closing. */
  private follow(now: LandRes) {
    if (GView.isLeaving(this.name)) return
    if (now.worker) {
      GView.surprise(this.baseui)
      this.show(now)
    } else {
      GFun.showMessageNotice(notices.farmersHaveLeft)
      this.removeSelf()
    }
  }

  private show(place: LandRes) {
    const { nd_res, nd_count, nd_head, lbl_name, btn_quzhu } = this.baseui
    this.place = place
    const worker = place.worker ?? GData.myUserInfoPool.getSelfPlayerAvatar()
    nd_res.setInfo(place)
    nd_count.setInfoItem(GData.aaa.sTerritoryDataPool.getLine(place.res_id)!.resource[0]!)
    nd_head.setInfo(worker)
    lbl_name.text = worker.name
    btn_quzhu.grayed = !!place.owner
    this.showHistory()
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
