import { SettingDingYueCompUI } from '#gen/ui/Setting'
import { GLog } from '../../core/GLog'

/** Something that the player could be told of outside the game. */
export class SettingDingYueComp extends SettingDingYueCompUI {
  override onCreate() {
    this.btn_switch.on('change', () => GLog.logD(`订阅 ${this.lbl_desc.text}:${this.btn_switch.selected}`))
  }

  setInfo(text: string) {
    this.lbl_desc.text = text
  }
}
