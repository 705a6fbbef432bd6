/*
 * Shows whose land is visible and how many farmers are idle, and leads to the records, the workers
 * and other lands. The owning panel passes itself to addListeners, which registers the taps there,
 * and calls refresh to redraw from the territory pool. The component keeps no state of its own.
 */
import { LingDiIdentCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { FunctionUnLockType } from '../../tables'
import { LingDiProxy } from './LingDiProxy'

/** The owner of the visible land, and buttons for what the player can do there. */
export class LingDiIdentComp extends LingDiIdentCompUI {
  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_jishi, () => LingDiProxy.reqLandMyRecord())
    panel.onTap(this.btn_shuaxin, () => GView.showUI('LingDiResReflashPanel'))
    panel.onTap(this.btn_qiangduo, visitOthers)
    // Going home is a visit to the player's own uid.
    panel.onTap(this.btn_huigui, () => LingDiProxy.visit(GData.myUserInfoPool.uid))
    panel.onTap(this.btn_worker, () => GView.showUI('LingDiWorkerPanel'))
  }

  refresh() {
    const { lingdiResInfo: land, lingdiInfo: info, isHome, idle } = GData.myLingDiDataPool
    this.c1.page = isHome ? 0 : 1
    // Gray is only a hint. The tap runs visitOthers, which checks the same lock and tells the
    // player how to open it.
    this.btn_qiangduo.grayed = !canVisit()
    // The name comes from the owner of the first resource; if the land or its owner is still
    // unknown, the label stays empty.
    this.lbl_name.setVar('value', isHome ? '我' : (land?.res[0]?.owner?.name ?? '')).flushVars()
    this.lbl_status1.setVar('value1', idle).flushVars()
    this.lbl_status2.setVar('value1', info?.worker_total ?? 0).flushVars()
  }
}

const canVisit = () => GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.LINGDI_LUEDUO)

/** Requests the lands to visit. The map opens the list when it arrives. */
export function visitOthers() {
  if (canVisit()) LingDiProxy.reqLandList(0)
  else GFun.showMessage(GData.myUserInfoPool.getFunctionUnlockTips(FunctionUnLockType.LINGDI_LUEDUO))
}
