import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'

/** URL of the privacy policy as plain text. Builds without it only have web pages. */
const privacyText: string = import.meta.env.VITE_PRIVACY_TEXT ?? ''
/** Name of the request for the privacy policy. */
export const userProtocol = 'HttpRespUserProtocol'

export class SettingProxy extends BaseProxy {
  static reqRename(new_name: string) {
    return this.alone('ReqRename', 'RespRename', { new_name })
  }

  /** Game servers accept gift codes, too, but `SettingLiBaoMaPanel` uses the account service. */
  static reqGiftCode(param: string) {
    this.once('ReqGiftCode', 'RespGiftCode', { param })
  }

  static httpReqUserProtocol() {
    if (privacyText) GNet.sendHttpMsg(userProtocol, privacyText)
  }
}
