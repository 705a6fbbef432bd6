/*
 * Fills and connects the controls for hiring the steward for a week or a month. showOffers writes
 * the texts and listenToOffers makes the taps buy; neither calls the other, so a panel needs both.
 */
import { noticeText } from '../../common/notice'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import type { PanelBase } from '../../core/PanelBase'
import type { Button, Label } from '../../engine/ui'
import { notices, stewardGoods } from '../../tables'

const { week, month } = stewardGoods

/**
 * Any panel UI with controls of these names and types fits, as TypeScript compares the structure.
 */
interface Offers {
  btn_qitian: Button
  btn_yiyue: Button & { lbl_original: Label }
  lbl_t0: Label
  lbl_t1: Label
  lbl_now0: Label
  lbl_now1: Label
}

/** Shows the prices for hiring the steward for a week or a month. */
export function showOffers({ btn_qitian, btn_yiyue, lbl_t0, lbl_t1, lbl_now0, lbl_now1 }: Offers) {
  btn_qitian.title = priceText(week)
  btn_yiyue.title = priceText(month)
  // A discount of 6800 is shown as 68.0. The shop must have a line for the month.
  const full = GData.aaa.sShopDataPool.getLine(month)!.discount / 100
  btn_yiyue.lbl_original.setVar('value', full.toFixed(1)).flushVars()
  lbl_t0.text = noticeText(notices.hireForWeek)
  lbl_t1.text = noticeText(notices.hireForMonth)
  lbl_now0.setVar('value', atOnceText(week)).flushVars()
  lbl_now1.setVar('value', atOnceText(month)).flushVars()
}

export function listenToOffers(panel: PanelBase, { btn_qitian, btn_yiyue }: Offers) {
  panel.onTap(btn_qitian, () => GData.myStoreDataPool.reqStoreBuy(week))
  panel.onTap(btn_yiyue, () => GData.myStoreDataPool.reqStoreBuy(month))
}
