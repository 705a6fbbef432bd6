/*
 * Shows how weary the farmers are, where they work and what the next one costs, and hires him on a
 * tap. `refresh` draws the numbers and the price from `lingdiInfo`, `showWork` the list from
 * `lingdiWorkerInWork`, and each has its own events. `beforeAdd` requests the current work but
 * draws at once what the pool already holds, so the list may change a moment later.
 */
import { LingDiWorkerPanelUI } from '#gen/ui/LingDi'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { configGroups, ResType } from '../../tables'
import { LingDiProxy } from './LingDiProxy'

/** The farmers: how tired they are, where they work, and the price of the next one. */
export class LingDiWorkerPanel extends PanelBase<LingDiWorkerPanelUI> {
  static view = LingDiWorkerPanelUI

  override initView() {
    const { nd_res, nd_anim, progress_count } = this.baseui
    nd_res.setShowMode(ResInfoShowMode.SHOW_NUM)
    progress_count.max = this.mostWeary
    this.addDisposeAnimSpine(GAnim.playSpineAnimLoop('nongfu', nd_anim)).setScale(0.75)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_get, this.hire)
    this.onEvent('EVENT_LINGDI_INFO', this.refresh)
    this.onEvent('EVENT_LINGDI_RES_INFO', this.showWork)
    this.onEvent('EVENT_LINGDI_WORKER_IN_WORK', this.showWork)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
    this.onEvent('EVENT_RECONNECT_FINISH', () => LingDiProxy.reqLandWorkerInWork())
  }

  override beforeAdd() {
    LingDiProxy.reqLandWorkerInWork()
    this.refresh()
    this.showWork()
    // Only the countdowns change each second, so the rows are kept and not filled again.
    this.everySecond(() => {
      for (const row of this.baseui.ls_workers.rows) row.nd_res.showTime()
    })
  }

  private get mostWeary() {
    // Takes the limit of the last group as the highest, which relies on the groups being in
    // ascending order.
    return configGroups('territoryRates').at(-1)![0]!
  }

  /** The price of the next farmer; undefined once all are hired. */
  private get price() {
    // The table is keyed by the farmer's number: with 3 hired, row 4 has the price. Until
    // `lingdiInfo` is there, the total counts as 0 and row 1 is used.
    const next = (GData.myLingDiDataPool.lingdiInfo?.worker_total ?? 0) + 1
    return GData.aaa.sTerritoryPersonnelDataPool.getLine(next)?.cost[0]
  }

  private refresh() {
    const { c1, c2, nd_res, nd_cost, progress_count, lbl_progress, lbl_status, lbl_total } = this.baseui
    const { lingdiInfo: info, idle } = GData.myLingDiDataPool
    const { worker_total = 0, worker_process = 0 } = info ?? {}
    nd_res.setInfo(GData.myUserInfoPool.getRes(ResType.JYZ))
    progress_count.value = worker_process
    lbl_progress.setVar('value', worker_process).setVar('max', this.mostWeary).flushVars()
    // The page is the number of limits reached. With limits of 0, 50 and 100, a value of 60 gives
    // page 2.
    c2.page = configGroups('territoryRates').filter(([limit]) => worker_process >= limit!).length
    lbl_status.setVar('value1', idle).setVar('value2', worker_total).flushVars()
    lbl_total.setVar('value', worker_total).flushVars()
    c1.page = this.price ? 0 : 1
    if (this.price) nd_cost.setInfoItem(this.price)
  }

  private showWork() {
    const work = GData.myLingDiDataPool.lingdiWorkerInWork?.res ?? []
    this.baseui.c3.page = work.length ? 1 : 0
    this.noteRows(this.baseui.ls_workers, work, ({ land_id }) => land_id)
    this.baseui.ls_workers.show(work, (row, place) => row.setInfo(place))
  }

  private hire() {
    const { price } = this
    if (!price) return
    if (GData.myBagInfoPool.checkItemEnough(price)) LingDiProxy.reqLandBuyWorker()
    else GFun.showGetWay(price)
  }
}
