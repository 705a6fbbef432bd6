/*
 * Lets the player choose how many farmers gather at one place, and sends that choice as a single
 * request. `place` is the last known state of the place and `count` the player's choice; taps on
 * the plus and minus buttons change only `count`, and `showCount` redraws what depends on it, also
 * once a second. `show` has to set `place` first, because `row`, `most` and `isBusyHere` read it.
 * News about the same place goes through `follow`, which closes the panel or starts over with the
 * new state, dropping the choice made so far.
 */
import type { LandRes } from '#gen/proto'
import { LingDiResGetPanelUI } from '#gen/ui/LingDi'
import { smallPicture } from '../../common/icons/pictures'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { gatheringTime, notices } from '../../tables'
import { showFights } from './fightHistory'
import { LingDiProxy } from './LingDiProxy'
import { isOwnWork, PlaceState } from './MyLingDiDataPool'

/**
 * The values are page numbers of `c2`, so their order must match the pages in the layout.
 */
enum History {
  NONE,
  FIGHTS,
  /** The player's farmers already work at another place on this land. */
  BUSY,
}

/** Sends farmers to a place, or changes how many of them work there. */
export class LingDiResGetPanel extends PanelBase<LingDiResGetPanelUI> {
  static view = LingDiResGetPanelUI
  private place!: LandRes
  private count = 1

  override initView() {
    this.baseui.nd_count.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    const { btn_close, btn_confirm, btn_add, btn_reduce, btn_caiji } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confirm, this.removeSelf)
    this.onTap(btn_add, () => this.change(1))
    this.onTap(btn_reduce, () => this.change(-1))
    this.onSureTap(btn_caiji, this.gather)
    this.onEvent('EVENT_LINGDI_RES_RECORD', this.showHistory)
    this.onEvent('EVENT_LINGDI_RES_INFO', (_, { res }) => {
      if (res?.land_id === this.place.land_id) this.follow(res)
    })
  }

  override beforeAdd(place: LandRes) {
    LingDiProxy.reqLandResRecord(place.land_id)
    this.show(place)
    this.everySecond(this.showCount)
  }

  /**
   * The place has changed, for example because the steward has sent a farmer. The panel stays while the player can
   * gather there. After the player's own request it is already closing.
   */
  private follow(now: LandRes) {
    if (GView.isLeaving(this.name)) return
    const { owner, finish_time } = this.place
    // The server's clock may be a second ahead.
    const isCutShort = !!owner && isOwnWork(this.place) && GServer.getCountDown(finish_time) > 1
    // This case goes first: if the player's farmers had 300 seconds left and somebody else works
    // here now, he learns that they were driven off, not merely that the place is taken.
    if (isCutShort && !isOwnWork(now)) GFun.showMessageNotice(notices.farmersDrivenOff)
    else if (now.worker) GFun.showMessageNotice(notices.placeTaken)
    if (now.worker || now.status === PlaceState.BARE) return this.removeSelf()
    GView.surprise(this.baseui)
    this.show(now)
    this.showCount()
  }

  private show(place: LandRes) {
    const { c1, nd_res, nd_count, nd_resyishi } = this.baseui
    this.place = place
    // A place without farmers has a `worker_num` of 0, and the choice then starts at one.
    this.count = place.worker_num || 1
    nd_res.setInfo(place)
    c1.page = this.most ? 1 : 0
    const [output, find] = this.row.resource
    nd_count.setInfoItem(output!)
    nd_resyishi.visible = this.row.mysterious === 1
    if (find) {
      nd_resyishi.img_icon.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(find))
      nd_resyishi.lbl_num.text = `×${find.count}`
    }
    this.showHistory()
  }

  private get row() {
    return GData.aaa.sTerritoryDataPool.getLine(this.place.res_id)!
  }

  /** How many farmers the player can have at this place. */
  private get most() {
    // Farmers who are already here count as available, since the request sets their number anew.
    // With 2 idle, 3 here and an `amount` of 4, the result is min(5, 4) = 4.
    return Math.min(GData.myLingDiDataPool.idle + this.place.worker_num, this.row.amount)
  }

  /**
   * A count of 0 is allowed, because it recalls the farmers who work here.
   */
  private change(step: number) {
    const count = this.count + step
    // The steward may have sent farmers out meanwhile. `count` is then above `most`, and can only be lowered.
    if (count < 0 || (step > 0 && count > this.most)) return
    this.count = count
    this.showCount()
  }

  private showCount() {
    const { nd_res, lbl_workermax, lbl_workercount, lbl_timecost, btn_caiji, btn_add, btn_reduce } =
      this.baseui
    const { amount } = this.row
    nd_res.showTime()
    lbl_workermax.setVar('value', amount).flushVars()
    lbl_workercount.setVar('value', this.count).setVar('max', amount).flushVars()
    lbl_timecost.text = TimeTool.formatTime(this.seconds)
    btn_add.grayed = this.count >= this.most
    btn_reduce.grayed = !this.count
    // With farmers here, the button changes their number, or recalls them at a count of 0. With
    // none here, it starts the work, and 0 would be pointless, so the button is grayed.
    btn_caiji.title = this.place.worker_num ? (this.count ? '调 整' : '召 回') : '采 集'
    btn_caiji.grayed = !this.count && !this.place.worker_num
  }

  private get seconds() {
    const { worker_num, finish_time } = this.place
    // The remaining work is shared out among the chosen number: 600 seconds with 2 farmers become
    // 600 * 2 / 3 = 400 with 3. A count of 0 can't divide it, so that case falls through to the
    // full time for one farmer.
    if (worker_num && this.count)
      return Math.max(0, (GServer.getCountDown(finish_time) * worker_num) / this.count)
    return gatheringTime(this.row, this.count || 1, GData.myLingDiDataPool.getWorkerRate())
  }

  private get isBusyHere() {
    const pool = GData.myLingDiDataPool
    return !!this.place.owner && pool.isAllreadyCollect(this.place.land_id)
  }

  private showHistory() {
    const hasFights = showFights(this.baseui.ls_record, this.place.land_id)
    // BUSY goes before FIGHTS, as it tells the player why `gather` will refuse.
    this.baseui.c2.page = this.isBusyHere ? History.BUSY : hasFights ? History.FIGHTS : History.NONE
  }

  private gather() {
    if (this.baseui.btn_caiji.grayed)
      return void GFun.showMessageNotice(this.most ? notices.chooseFarmers : notices.farmersBusy)
    if (this.isBusyHere) return void GFun.showMessageNotice(notices.oneResourceEach)
    LingDiProxy.reqLandGather(this.place.land_id, this.count)
    this.removeSelf()
  }
}
