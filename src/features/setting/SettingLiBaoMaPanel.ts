/*
 * Sends the code the player typed to the account service and translates the result into a notice.
 * The panel closes on success and stays open otherwise, so that the code can be corrected. An
 * answer from the game server closes it as well.
 */
import { SettingLiBaoMaPanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { GiftCodeReply } from '../../platform/accountService'
import { reqGiftCode } from '../../platform/accountService'

/** `Notice` rows for the results of the account service. The first one means success. */
const notices = [264, 257, 258, 259, 260, 261, 262] as const
/**
 * Shown if the service answers with a code other than 200, whatever its data says.
 */
const failed = 258

/** Redeems gift codes. */
export class SettingLiBaoMaPanel extends PanelBase<SettingLiBaoMaPanelUI> {
  static view = SettingLiBaoMaPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_ok, this.redeem)
    this.onEvent('EVENT_PLATFORM_GIFTCODERESULT', this.onResult)
    this.onEvent('EVENT_GIFT_CODE_RESULT', this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.input_code.text = ''
  }

  private redeem() {
    const { text } = this.baseui.input_code
    if (text) reqGiftCode(text, GData.myUserInfoPool.uid)
  }

  private onResult(_: string, { code, data }: GiftCodeReply) {
    // The result is an index: 0 gives 264 and closes the panel, 2 gives 258. Without a result the
    // index is -1, which finds nothing, so no notice appears.
    const notice = code === 200 ? notices[data?.result ?? -1] : failed
    if (notice) GFun.showMessageNotice(notice)
    if (notice === notices[0]) this.removeSelf()
  }
}
