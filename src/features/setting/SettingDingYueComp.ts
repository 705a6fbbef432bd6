import { SettingDingYueCompUI } from '#gen/ui/Setting'
import { GLog } from '../../core/GLog'

/** The switch for a notification outside the game. It has no effect yet. */
export class SettingDingYueComp extends SettingDingYueCompUI {
  override onCreate() {
    this.btn_switch.on('change', () => GLog.logD(`订阅 ${this.lbl_desc.text}:${this.btn_switch.selected}`))
  }

  setInfo(text: string) {
    this.lbl_desc.text = text
  }
}
