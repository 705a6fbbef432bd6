import { YuanShiCardCompUI } from '#gen/ui/YuanShi'
import { TimeTool } from '../../core/TimeTool'

/** The way to the week card, with the time that is left of the week. */
export class YuanShiCardComp extends YuanShiCardCompUI {
  setInfo(seconds: number) {
    this.lbl_timer.text = TimeTool.formatTime6(seconds)
  }
}
