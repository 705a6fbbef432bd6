/*
 * Fills a small row for an order with its short text, progress, picture and state, and handles no
 * taps itself.
 */
import { TreasureDayTaskItemUI } from '#gen/ui/Treasure'
import type { DayTaskEntry } from './MyTreasureDataPool'
import { askedPicture, isForOne, pageOf } from './orderPages'

export class TreasureDayTaskItem extends TreasureDayTaskItemUI {
  setInfo(order: DayTaskEntry) {
    const { cfg, msg } = order
    this.visible = !!cfg
    // Both parts are needed below, so a row without them keeps its other fields untouched.
    if (!cfg || !msg) return
    this.lbl_task.setVar('value', cfg.short_desc).flushVars()
    this.lbl_value.setVar('value', msg.count).setVar('max', cfg.param1).flushVars()
    this.c1.page = isForOne(cfg) ? 1 : 0
    this.c2.page = pageOf(order)
    this.img_task.url = askedPicture(cfg)
  }
}
