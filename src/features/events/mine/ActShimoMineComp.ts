/*
 * Shows the mines, the player's stock of the dispatch item and the button that replaces idle
 * mines. Mine data redraws the list, changes of resources or refreshes redraw only the counts, and
 * a clock updates the times in the existing rows. A refresh runs through a dialog first, and its
 * terms are checked again before the request goes out.
 */
import { ActShimoMineCompUI } from '#gen/ui/ActShimo'
import { smallPicture } from '../../../common/icons/pictures'
import { noticeText } from '../../../common/notice'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GView } from '../../../core/GView'
import type { PanelBase } from '../../../core/PanelBase'
import { StringTool } from '../../../core/StringTool'
import { configItem, notices } from '../../../tables'
import type { EventTab } from '../template/EventPanel'
import { ActShimoProxy } from './ActShimoProxy'

/** The six mines, the player's meals, and the button that replaces idle mines. */
export class ActShimoMineComp extends ActShimoMineCompUI implements EventTab {
  addListeners(window: PanelBase) {
    window.onTap(this.btn_flush, () => this.askRefresh())
    window.onEvent('EVENT_ACTSHIMO_MINEINFO', () => this.showMines())
    window.onEvent('EVENT_ACTSHIMO_FLUSHRES', () => this.showCounts())
    window.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCounts())
    window.everySecond(() => this.showTimes())
  }

  setInfo() {
    this.img_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(configItem('mineDispatch').itemid))
    this.showCounts()
    this.showMines()
  }

  private get pool() {
    return GData.myActShimoDataPool
  }

  private showCounts() {
    const { count } = GData.myUserInfoPool.getRes(configItem('mineDispatch').itemid)
    this.lbl_num.text = StringTool.formatNumberThousand(count)
    this.lbl_free.visible = this.pool.isFlushFree
  }

  private showMines() {
    this.ls_mine.show(this.pool.mineInfo, (slot, mine) => slot.setInfo(mine))
    this.btn_flush.grayed = !this.pool.idleMines.length
  }

  private showTimes() {
    // Updates the rows in place, as drawing the whole list each second is not needed for a
    // countdown.
    for (const slot of this.ls_mine.rows) slot.showTime()
  }

  /** Asks whether to replace all idle mines by new ones. */
  private askRefresh() {
    // The answer brings another idle mine, which would be replaced and paid as well.
    if (this.ls_mine.rows.some(({ isCollecting }) => isCollecting)) return GFun.tellOnItsWay()
    const num = this.pool.idleMines.length
    const { itemid, itemclazz, count } = configItem('mineRefresh')
    // The price is per mine: at 20 apiece, three idle mines cost 60.
    const price = { itemclazz, itemid, count: count * num }
    const { name } = GData.myBagInfoPool.getItemInfoById(itemid)!
    const isFree = this.pool.isFlushFree
    // Works with num and isFree as the dialog stated them. If the player agreed to replace two
    // mines and a third has become idle since, nothing is sent and the question is put again with
    // the new price.
    const refresh = () => {
      // If the price has changed while the dialog was open, asks again.
      if (this.pool.isFlushFree !== isFree || this.pool.idleMines.length !== num) this.askRefresh()
      else void GView.restUntil(ActShimoProxy.reqMineRefresh(), this.ls_mine)
    }
    // Without idle mines the price would be zero and the question pointless, so this case comes
    // first.
    if (!num) GFun.showMessageNotice(notices.allMinesAtWork)
    else if (isFree) GFun.ask(noticeText(notices.refreshMinesFree, { num }), refresh)
    else
      GFun.ask(noticeText(notices.refreshMinesPaid, { value: `${price.count}${name}`, num }), () => {
        // The stock is tested on confirmation, not before asking, since it can change while the
        // dialog is open.
        if (GData.myBagInfoPool.checkItemEnough(price)) refresh()
        else GFun.showMessage(name + noticeText(notices.isShort))
      })
  }
}
