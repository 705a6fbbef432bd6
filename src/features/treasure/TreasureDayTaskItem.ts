import { TreasureDayTaskItemUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { kindPicture } from './kinds'
import type { DayTaskEntry } from './MyTreasureDataPool'
import { isForOne, pageOf } from './orderPages'

export class TreasureDayTaskItem extends TreasureDayTaskItemUI {
  setInfo(order: DayTaskEntry) {
    const { cfg, msg } = order
    this.visible = !!cfg
    if (!cfg || !msg) return
    this.lbl_task.setVar('value', cfg.short_desc).flushVars()
    this.lbl_value.setVar('value', msg.count).setVar('max', cfg.param1).flushVars()
    this.c1.page = isForOne(cfg) ? 1 : 0
    this.c2.page = pageOf(order)
    const asked = GData.aaa.sTreasureDataPool.getLine(cfg.param2)
    this.img_task.url = isForOne(cfg) ? `ui://IconXunbao/${asked!.icon}` : kindPicture(cfg.param2)
  }
}
