import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'

/** Where the privacy policy stands as a plain text; builds without it have pages only. */
const privacyText: string = import.meta.env.VITE_PRIVACY_TEXT ?? ''
/** Name of the request for the privacy policy. */
export const userProtocol = 'HttpRespUserProtocol'

export class SettingProxy extends BaseProxy {
  static reqRename(new_name: string) {
    return this.alone('ReqRename', 'RespRename', { new_name })
  }

  /** Players redeem their codes at the account service; game servers take them as well. */
  static reqGiftCode(param: string) {
    this.once('ReqGiftCode', 'RespGiftCode', { param })
  }

  static httpReqUserProtocol() {
    if (privacyText) GNet.sendHttpMsg(userProtocol, privacyText)
  }
}
