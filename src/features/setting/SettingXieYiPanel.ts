/*
 * Shows both legal texts from the settings pool, each in its own area. The privacy policy may have
 * to be fetched first; `EVENT_USER_PROTOCOL` then triggers another `refresh`.
 */
import { SettingXieYiPanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { addresses, openPage } from '../../platform/addresses'
import { SettingProxy } from './SettingProxy'

/** User agreement and privacy policy. No button opens this panel yet, as the platforms have web pages for both. */
export class SettingXieYiPanel extends PanelBase<SettingXieYiPanelUI> {
  static view = SettingXieYiPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_notice, () => openPage(addresses.notice))
    this.onChange(this.baseui.c1, this.refresh)
    this.onEvent('EVENT_USER_PROTOCOL', this.refresh)
  }

  override beforeAdd() {
    // Asks only while the text is missing, so later openings reuse it. In builds without its URL
    // no request is sent.
    if (!GData.mySettingInfoPool.yinSiXieYi) SettingProxy.httpReqUserProtocol()
    this.refresh()
  }

  private refresh() {
    const { yongHuXieYi, yinSiXieYi } = GData.mySettingInfoPool
    this.baseui.nd_yonghu.lbl_text.text = yongHuXieYi
    this.baseui.nd_yinsi.lbl_text.text = yinSiXieYi
  }
}
