import { GSound } from '../core/GSound'
import { GPlatform } from './GPlatform'
import { WetChatUtils } from './WetChatUtils'

type OnResult = (code: number) => void

/** Who waits for the ad that plays; a new ad takes the place of the last one. */
let waiting: OnResult | undefined
/** Of the music, while it is silent. */
let volume: number | undefined

/** Plays a rewarded ad. Its result is 1 when the player has seen it all. */
export function apkShowAd(onResult: OnResult, _position = '') {
  volume ??= GSound.getBgmVolume()
  GSound.setBgmVolume(0)
  waiting = onResult
  if (GPlatform.isPhone()) GPlatform.toNativeCall('showAd', GPlatform.adid).catch(onAdMissing)
  else if (GPlatform.isWeChat()) WetChatUtils.showAd()
  else apkShowAdCallBack(1)
}

export function apkShowAdCallBack(code: number) {
  const onResult = waiting
  onAdMissing()
  onResult?.(code)
}

/** There is no ad to be seen: whoever waits gets nothing. */
export function onAdMissing() {
  waiting = undefined
  if (volume !== undefined) GSound.setBgmVolume(volume)
  volume = undefined
}
