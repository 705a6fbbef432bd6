/*
 * Shows a draw's title and price on its button.
 */
import { ActForestBoxGetCompUI } from '#gen/ui/ActForestBox'
import { markPrice, smallPicture } from '../../common/icons/pictures'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { type MyItemData, notices } from '../../tables'

/** The button of a draw, with its price. */
export class ActForestBoxGetComp extends ActForestBoxGetCompUI {
  setInfo(title: string, cost?: MyItemData) {
    this.title = title
    // There are three cases: no cost shows dashes, a count of 0 shows the notice for free, and any
    // other count shows the number with its picture.
    this.img_cost.visible = !!cost?.count
    this.img_cost.url = cost ? smallPicture(GData.myBagInfoPool.getItemInfoById(cost.itemid)) : ''
    this.lbl_num.text = !cost ? '---' : cost.count ? String(cost.count) : noticeText(notices.free)
    markPrice(this.lbl_num, cost)
  }
}
