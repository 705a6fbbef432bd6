/*
 * Shows one treasure cave for each tab and offers the action that fits its state. The page of c1
 * picks the table row, so refresh and confirm work on the same cave. Progress and state come from
 * the territory pool; the panel only sends requests and redraws when the cave event or a change of
 * tab arrives.
 */
import { LingDiCBDPanelUI } from '#gen/ui/LingDi'
import { atOnceText, priceText } from '../../common/offers'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { visitOthers } from './LingDiIdentComp'
import { LingDiProxy } from './LingDiProxy'
import { CaveState } from './MyLingDiDataPool'

/**
 * Paired by index with nd_anim0 to nd_anim2, so the order matters.
 */
const lights = ['cangbaodongbaise', 'cangbaodongjinse', 'cangbaodongcaise']

/**
 * Treasure caves. Each harvest on another player's land digs deeper in the caves that the player has bought. A finished
 * one pays a reward.
 */
export class LingDiCBDPanel extends PanelBase<LingDiCBDPanelUI> {
  static view = LingDiCBDPanelUI

  override initView() {
    const { nd_anim0, nd_anim1, nd_anim2 } = this.baseui
    for (const [index, place] of [nd_anim0, nd_anim1, nd_anim2].entries())
      this.addDisposeAnimSpine(GAnim.playSpineAnimLoop(lights[index]!, place))
  }

  override addListeners() {
    const { btn_close, btn_confirm, btn_confirmbuy, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confirm, this.confirm)
    this.onTap(btn_confirmbuy, this.confirm)
    this.onChange(c1, this.refresh)
    this.onEvent('EVENT_LINGDI_CANGBAODONG_UPDATE', this.refresh)
  }

  override beforeAdd() {
    const { tab_1, tab_2, tab_3 } = this.baseui
    // Tabs and table rows are paired by index, so the table needs at least three caves, in the
    // order of the tabs.
    for (const [index, tab] of [tab_1, tab_2, tab_3].entries()) tab.title = this.rows[index]!.name
    // Called directly, because reopening on the same tab changes no page and so wouldn't redraw
    // anything.
    this.refresh()
  }

  private get rows() {
    return GData.aaa.sCaveDataPool.getLines()
  }

  private get row() {
    return this.rows[this.baseui.c1.page]!
  }

  private refresh() {
    const { c2, img_bgcbd, lbl_desc, lbl_now, lbl_per, progress_per, nd_item, btn_confirm, btn_confirmbuy } =
      this.baseui
    const { id, pic, desc, total, reward, shop_id } = this.row
    const pool = GData.myLingDiDataPool
    // A cave without a record counts as untouched: with a total of 20 it shows 0 of 20.
    const progress = pool.getCaveInfoByCaveId(id)?.progess ?? 0
    const state = pool.caveState(id)
    img_bgcbd.url = `ui://LingDi/${pic}`
    lbl_desc.text = desc
    lbl_per.setVar('value', progress).setVar('max', total).flushVars()
    progress_per.max = total
    progress_per.value = progress
    nd_item.setInfo(reward[0]!)
    // The values of CaveState serve as page indexes of c2, so the two must stay in step.
    c2.page = state
    btn_confirmbuy.title = priceText(shop_id)
    lbl_now.setVar('value', atOnceText(shop_id)).flushVars()
    btn_confirm.title = state === CaveState.FULL ? '领 取' : state === CaveState.EMPTIED ? '已领取' : '去采集'
    btn_confirm.grayed = state === CaveState.EMPTIED
  }

  /**
   * Serves both buttons and reads the state at the time of the tap. A closed cave is bought, a
   * full one pays its reward, one being dug leads to other players' lands, and an emptied one does
   * nothing.
   */
  private confirm() {
    const { id, shop_id } = this.row
    const state = GData.myLingDiDataPool.caveState(id)
    if (state === CaveState.CLOSED) GData.myStoreDataPool.reqStoreBuy(shop_id)
    if (state === CaveState.FULL) LingDiProxy.reqLandCaveReward(id)
    if (state !== CaveState.DIGGING) return
    this.removeSelf()
    visitOthers()
  }
}
