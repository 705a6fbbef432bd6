/*
 * Draws one icon of the column from its row. setInfo chooses between the name and the countdown,
 * and showTimeLeft later fills the countdown.
 */
import { MainHUDRUIconCompUI } from '#gen/ui/MainHUD'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { TimeTool } from '../../core/TimeTool'
import { ActivityType } from './ActivityType'
import { activities } from './activities'
import type { ActivityRow } from './openActivities'

/** One offer or event, with its name or its remaining time. */
export class MainHUDRUIconComp extends MainHUDRUIconCompUI {
  /**
   * With declare this only narrows the type and creates no field that could overwrite the
   * inherited one.
   */
  declare data: ActivityRow

  setInfo(row: ActivityRow, isRed = false) {
    this.data = row
    const { id, icon, name } = row
    const gate = activities[id]?.gate
    // An empty name in the row also falls through to the name of the gate's unlock row, and then
    // to an empty text.
    this.setLook(icon, name || (gate && GData.aaa.sUnlockDataPool.getLine(gate)?.name) || '')
    this.img_red.visible = isRed
    this.lbl_count.visible = id === ActivityType.LIMIT
    // Exactly one of the two labels shows: the time for LIMIT, the name for the others.
    this.lbl_name.visible = !this.lbl_count.visible
  }

  setLook(icon: string, name: string) {
    this.nd_icon.url = `ui://MainHUD/${icon}`
    this.lbl_name.text = name
  }

  showTimeLeft(seconds: number) {
    this.lbl_count.text = TimeTool.formatTime(seconds)
  }

  pulse() {
    GAnim.playSpineAnimOnce('xinrenfuli', this.nd_anim)
  }
}
