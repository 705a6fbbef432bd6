import { GSound } from '../core/GSound'

export type OnAdResult = (code: number) => void

/** Who waits for the ad that plays; a new ad takes the place of the last one. */
let waiting: OnAdResult | undefined
/** Of the music, while it is silent. */
let volume: number | undefined

export function awaitAd(onResult: OnAdResult) {
  volume ??= GSound.getBgmVolume()
  GSound.setBgmVolume(0)
  waiting = onResult
}

/** 1 for an ad that was seen to its end. */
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
