import { apkShowAdCallBack, awaitAd, type OnAdResult, onAdMissing } from './adResult'
import { GPlatform } from './GPlatform'
import { WetChatUtils } from './WetChatUtils'

/** Plays a rewarded ad. The result is 1 when it was watched to its end. */
export function apkShowAd(onResult: OnAdResult, _position = '') {
  awaitAd(onResult)
  if (GPlatform.isPhone()) GPlatform.toNativeCall('showAd', GPlatform.adid).catch(onAdMissing)
  else if (GPlatform.isWeChat()) WetChatUtils.showAd()
  else apkShowAdCallBack(1)
}
