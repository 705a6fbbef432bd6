/*
 * Shows the home screen in full, ties a red dot to the mail key and opens the mail panel on a tap.
 */
import { MainHUDPanelUI } from '#gen/ui/MainHUD'
import { GEvent } from '../core/GEvent'
import { GModule } from '../core/GModule'
import { PanelBase } from '../core/PanelBase'
import { GRedPoint } from './GRedPoint'
import { RedPoint } from './RedPoint'

export class MainHUDPanel extends PanelBase<MainHUDPanelUI> {
  static view = MainHUDPanelUI

  override initView() {
    this.setFullScreen()
    GRedPoint.show(RedPoint.MODULE_MAIL, this.baseui.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_mail, () => GModule.openPanel('Mail', 'MailPanel'))
  }

  override beforeAdd() {
    // This check is asked for before SCENE_READY goes out, not by a listener of it.
    GRedPoint.check(RedPoint.MODULE_YEWAI)
    GEvent.dispatch(GEvent.SCENE_READY)
  }
}
