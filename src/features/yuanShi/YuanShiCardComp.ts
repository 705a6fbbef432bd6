import { YuanShiCardCompUI } from '#gen/ui/YuanShi'
import { TimeTool } from '../../core/TimeTool'

/** The button for the week card, with the remaining time of the week. */
export class YuanShiCardComp extends YuanShiCardCompUI {
  setInfo(seconds: number) {
    this.lbl_timer.text = TimeTool.formatTime6(seconds)
  }
}
