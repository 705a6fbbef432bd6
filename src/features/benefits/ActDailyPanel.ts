/*
 * Shows a list of daily packs and a list of today's payment tasks. beforeAdd picks the page and
 * fills both lists, and events then redraw only the list they concern. The rows draw themselves
 * from the goods or quest they are given.
 */
import { ActDailyPanelUI } from '#gen/ui/ActivityDaily'
import type { Goods } from '../../common/offers'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

/** The daily packs, and the rewards for today's payments. */
export class ActDailyPanel extends PanelBase<ActDailyPanelUI> {
  static view = ActDailyPanelUI
  private packs: Goods[] = []

  override initView() {
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_DAILY_GIFT, this.baseui.tab_gift.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_DAILY_RE, this.baseui.tab_recharge.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_STORE_INFO', this.refreshGifts)
    this.onEvent('EVENT_ACT_AD', this.refreshGifts)
    this.onEvent('EVENT_TASK_UPDATE', this.refreshTasks)
  }

  override beforeAdd(_: unknown, page = 0) {
    this.baseui.c1.page = page
    // The order is settled here, once per opening. refreshGifts redraws this same array, so a pack
    // that sells out meanwhile keeps its row and moves to the end only at the next opening.
    this.packs = GData.myActDailyDataPool.sortGfitList()
    this.refreshGifts()
    this.refreshTasks()
    GRedPoint.check(RedPoint.MODULE_ACTGIFT_DAILY)
  }

  private refreshGifts() {
    this.baseui.ls_gift.show(this.packs, (row, goods) => row.setInfo(goods))
  }

  private refreshTasks() {
    // Read from the pool again at each refresh, since no copy of the quests is kept here.
    const quests = [...GData.myTaskDataPool.rechargeTodayTask.values()]
    this.baseui.ls_recharge.show(quests, (row, quest) => row.setInfo(quest))
  }
}
